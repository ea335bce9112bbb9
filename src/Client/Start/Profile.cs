using System.Security.Cryptography;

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

    public static string Id => _id ??= Last();

    /// <summary>Makes this machine known to somebody who plays on another one; "" once that is done.</summary>
    public static string Key { get; set; } = "";

    /// <summary>Everybody who has ever come in from here.</summary>
    public static IReadOnlyList<string> All => Settings.GetText(AllKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static string Secret
    {
        get
        {
            var key = SecretKey(Id);
            if (!Settings.Has(key))
                Settings.Set(key, Convert.ToHexString(RandomNumberGenerator.GetBytes(32)));
            return Settings.GetText(key);
        }
    }

    /// <summary>What he is called; "" before he has said it.</summary>
    public static string NameOf(string id) => Settings.GetText($"Name.{id}");

    public static int LevelOf(string id) => Settings.GetInt($"Level.{id}");

    public static void Choose(string id)
    {
        (_id, Key) = (id, "");
        Settings.Set(LastKey, id);
    }

    /// <summary>Somebody who was never here.</summary>
    public static void ChooseNew() => Choose(Convert.ToHexString(RandomNumberGenerator.GetBytes(8)).ToLowerInvariant());

    /// <summary>He has come in under this id. Whoever had a key needs none the next time.</summary>
    public static void CameIn(string id)
    {
        if (Key == "")
            return;
        Settings.Set(SecretKey(id), Secret);
        Choose(id);
    }

    /// <summary>For the next time that somebody is asked who he is.</summary>
    public static void Remember(PlayerInfo player)
    {
        if (player.UserName == "")
            return;
        Settings.Set($"Name.{Id}", player.UserName);
        Settings.Set($"Level.{Id}", (int)player.Level);
        if (!All.Contains(Id))
            Settings.Set(AllKey, string.Join(' ', All.Append(Id)));
    }

    private static string SecretKey(string id) => $"Secret.{id}";

    private static string Last()
    {
        if (!Settings.Has(LastKey))
            ChooseNew();
        return Settings.GetText(LastKey);
    }
}
