using System.Security.Cryptography;
using Skirmish.Backend;

namespace Skirmish.Client;

/// <summary>
/// The accounts that were used on this machine. Their ids and secrets are created here, so that friends who play on the same server have
/// different ids. A server stores only a digest of the secret.
/// </summary>
public static class Profile
{
    private const string LastKey = "Profile";
    private const string AllKey = "Profiles";

    private static string? _id;
    private static string? _idBeforeNew;
    private static string _secretForKey = "";

    public static string Id => _id ??= GetLastId();

    /// <summary>The id for the next login: the one that the server has assigned at an earlier login, or else <see cref="Id"/>.</summary>
    public static string LoginId
    {
        get => field != "" ? field : Id;
        private set;
    } = "";

    /// <summary>The key that the player has typed in to log in to an account of another machine. Empty if there is none.</summary>
    public static string Key
    {
        get;
        set => (field, _secretForKey) = (value, NewSecret());
    } = "";

    /// <summary>The last key that the server has rejected, so that the player can correct a typing error.</summary>
    public static string RejectedKey { get; private set; } = "";

    /// <summary>True if the server has rejected the account of this machine, so that the player may need another one.</summary>
    public static bool IsRejected { get; private set; }

    /// <summary>The ids of all accounts that have logged in from this machine.</summary>
    public static IReadOnlyList<string> All => Settings.GetText(AllKey).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// The password for the current server. It is different for each server, so that no server can log in elsewhere as this player.
    /// </summary>
    public static string Secret
    {
        get
        {
            // A login with a key gets a new secret, because the old secret may have been stolen.
            if (Key != "")
                return _secretForKey;
            if (Settings.Has(ServerSecretKey(Id)))
                return Settings.GetText(ServerSecretKey(Id));
            var key = SecretKey(Id);
            if (!Settings.Has(key))
                Settings.Set(key, NewSecret());
            var server = ServerCertificate.ExpectedDigest;
            return server.Length == 0 ? Settings.GetText(key) : Authentication.SecretFor(server, Settings.GetText(key));
        }
    }

    /// <summary>
    /// Replaces the secret at the next login. Empty if it does not change, and for a login with a key, which may open another account.
    /// </summary>
    public static string NextSecret => Key == "" ? Settings.GetText(NextSecretKey) : "";

    /// <summary>The name of the account. Empty if it has none yet.</summary>
    public static string NameOf(string id) => Settings.GetText($"Name.{id}");

    public static int LevelOf(string id) => Settings.GetInt($"Level.{id}");

    public static void Choose(string id)
    {
        (_id, LoginId, Key, RejectedKey, IsRejected) = (id, "", "", "", false);
        Settings.Set(Settings.Has(LastKey) ? LastOnServerKey : LastKey, id);
    }

    /// <summary>Creates a new account.</summary>
    public static void ChooseNew()
    {
        if (NameOf(Id) != "")
            _idBeforeNew = Id;
        Choose(NewId());
    }

    /// <summary>
    /// Returns to the account that was chosen before the new one. Does nothing if there are no others, or if the chosen account is only new
    /// on this server.
    /// </summary>
    public static void CancelNew()
    {
        if (NameOf(Id) == "" && (_idBeforeNew ?? All.LastOrDefault()) is { } id)
            Choose(id);
    }

    public static void OnRejected() => (IsRejected, RejectedKey, Key) = (Key == "", Key, "");

    /// <summary>
    /// The server has accepted the login. After a login with a key, this machine's secret is valid for that account, too.
    /// </summary>
    /// <param name="assignedId">The id that the server expects at the next login. Empty if it stays the same.</param>
    public static void OnLoggedIn(string id, string assignedId = "")
    {
        if (NextSecret != "")
        {
            Settings.Set(ServerSecretKey(Id), NextSecret);
            Settings.Remove(NextSecretKey);
        }
        if (Key != "")
        {
            Settings.Set(ServerSecretKey(id), Secret);
            Choose(id);
        }
        if (assignedId != "")
            LoginId = assignedId;
    }

    /// <summary>
    /// Replaces the secret at the next login, for example because someone else knows it. All other machines then need a key again.
    /// </summary>
    public static void RenewSecret()
    {
        // Keep a secret that was already sent: if only the reply was lost, the server accepts no other one.
        if (!Settings.Has(NextSecretKey))
            Settings.Set(NextSecretKey, NewSecret());
    }

    /// <summary>Stores the name and the level for the list of accounts. The player may have chosen another account already.</summary>
    public static void SaveSummary(UserInfo player)
    {
        Settings.Set($"Name.{player.role_id}", player.role_name);
        Settings.Set($"Level.{player.role_id}", player.role_lvl);
        if (!All.Contains(player.role_id))
            Settings.Set(AllKey, string.Join(' ', All.Append(player.role_id)));
    }

    // A player may use another account on a friend's server than on their own.
    private static string LastOnServerKey =>
        ServerCertificate.ExpectedDigest is { Length: > 0 } server ? $"{LastKey}.{Convert.ToHexString(server)}" : LastKey;

    private static string NextSecretKey => $"{ServerSecretKey(Id)}.Next";

    private static string SecretKey(string id) => $"Secret.{id}";

    private static string ServerSecretKey(string id) => $"Secret.{id}.{Convert.ToHexString(ServerCertificate.ExpectedDigest)}";

    private static string NewId() => Convert.ToHexString(RandomNumberGenerator.GetBytes(8)).ToLowerInvariant();

    private static string NewSecret() => Convert.ToHexString(RandomNumberGenerator.GetBytes(32));

    // The first account is created here, unless a login with a key has already chosen one.
    private static string GetLastId()
    {
        if (!Settings.Has(LastKey))
            Settings.Set(LastKey, NewId());
        return Settings.GetText(LastOnServerKey, Settings.GetText(LastKey));
    }
}
