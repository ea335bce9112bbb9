using System.Security.Cryptography;
using Skirmish.Home;

namespace Skirmish.Client;

/// <summary>
/// The accounts that sign in from this machine. The secret that proves who somebody is is made here; a server keeps only its
/// digest. The id is made here too, so that friends who play on one server have different ones.
/// </summary>
public static class Profile
{
    private const string LastKey = "Profile";
    private const string AllKey = "Profiles";

    private static string? _id;
    private static string _secretForKey = "";

    public static string Id => _id ??= Last();

    /// <summary>The key that the player made on another machine, for his first sign-in from here; "" otherwise.</summary>
    public static string Key
    {
        get;
        set => (field, _secretForKey) = (value, NewSecret());
    } = "";

    /// <summary>The one that nobody knew just now, for whoever has mistaken a sign.</summary>
    public static string RefusedKey { get; private set; } = "";

    /// <summary>All accounts that have signed in from this machine.</summary>
    public static IReadOnlyList<string> All => Settings.GetText(AllKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// What proves to the present house who he is. Each house hears something else, so that none can come in elsewhere under his name.
    /// </summary>
    public static string Secret
    {
        get
        {
            // The last one may be why he was given a key.
            if (Key != "")
                return _secretForKey;
            if (Settings.Has(SecretHereKey(Id)))
                return Settings.GetText(SecretHereKey(Id));
            var key = SecretKey(Id);
            if (!Settings.Has(key))
                Settings.Set(key, NewSecret());
            var house = ServerCertificate.Expected;
            return house.Length == 0 ? Settings.GetText(key) : Keys.SecretFor(house, Settings.GetText(key));
        }
    }

    /// <summary>Takes the secret's place at the next sign-in; "" when nothing is to change. With a key another account may open.</summary>
    public static string NextSecret => Key == "" ? Settings.GetText(NextSecretKey) : "";

    /// <summary>The name of the account; "" before it has one.</summary>
    public static string NameOf(string id) => Settings.GetText($"Name.{id}");

    public static int LevelOf(string id) => Settings.GetInt($"Level.{id}");

    public static void Choose(string id)
    {
        (_id, Key, RefusedKey) = (id, "", "");
        Settings.Set(Settings.Has(LastKey) ? LastHereKey : LastKey, id);
    }

    /// <summary>A new account.</summary>
    public static void ChooseNew() => Choose(NewId());

    public static void ForgetKey() => (RefusedKey, Key) = (Key, "");

    /// <summary>The server has accepted the sign-in under this id. After one with a key it knows this machine, too.</summary>
    public static void CameIn(string id)
    {
        if (NextSecret != "")
        {
            Settings.Set(SecretHereKey(Id), NextSecret);
            Settings.Remove(NextSecretKey);
        }
        if (Key == "")
            return;
        Settings.Set(SecretHereKey(id), Secret);
        Choose(id);
    }

    /// <summary>Somebody may know the secret. From the next sign-in on it is worth nothing in this house, and no other machine is known.</summary>
    public static void RenewSecret()
    {
        // The house may know the last one by now, and its answer was lost: then only that one still opens the account.
        if (!Settings.Has(NextSecretKey))
            Settings.Set(NextSecretKey, NewSecret());
    }

    /// <summary>Keeps the name and the level for the list of accounts.</summary>
    public static void Remember(PlayerInfo player)
    {
        if (player.UserName == "")
            return;
        Settings.Set($"Name.{Id}", player.UserName);
        Settings.Set($"Level.{Id}", (int)player.Level);
        if (!All.Contains(Id))
            Settings.Set(AllKey, string.Join(' ', All.Append(Id)));
    }

    // Whoever is somebody else with a friend is at home who he always was.
    private static string LastHereKey =>
        ServerCertificate.Expected is { Length: > 0 } house ? $"{LastKey}.{Convert.ToHexString(house)}" : LastKey;

    private static string NextSecretKey => $"{SecretHereKey(Id)}.Next";

    private static string SecretKey(string id) => $"Secret.{id}";

    private static string SecretHereKey(string id) => $"Secret.{id}.{Convert.ToHexString(ServerCertificate.Expected)}";

    private static string NewId() => Convert.ToHexString(RandomNumberGenerator.GetBytes(8)).ToLowerInvariant();

    private static string NewSecret() => Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    // Whoever plays here for the first time may have shown a key already.
    private static string Last()
    {
        if (!Settings.Has(LastKey))
            Settings.Set(LastKey, NewId());
        return Settings.GetText(LastHereKey, Settings.GetText(LastKey));
    }
}
