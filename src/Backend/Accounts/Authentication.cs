using System.Security.Cryptography;
using System.Text;
using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>
/// Authenticates players. Each machine has a secret, from which it derives a different one for every server. With a key, the player can
/// log in from a new machine. The server only stores the hashes of secrets and keys.
/// </summary>
public static class Authentication
{
    /// <summary>The credential of logins through a publisher: the player's id there.</summary>
    internal const string PublisherId = "TavoId";

    private const int MinKeyLength = 20;

    // Without characters that are easily confused, such as 0 and O.
    private const string KeyCharacters = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";
    private const int KeyGroups = 4;
    private const int KeyGroupLength = 5;

    /// <summary>Replaces the player's key, or links an account of the publisher.</summary>
    [RequestHandler(Msg.CSMsgID.ReqBindAccount)]
    public static Msg.CSRspBindAccount ChangeKey(Player player, Msg.CSReqBindAccount request)
    {
        var isPublisher = request.ChannelType == Msg.CHANELTYPE.Pelca;
        var key = request.AuthSDKCode.GetValueOrDefault(isPublisher ? PublisherId : "key", "");
        var digest = DigestOf(key);

        // Must not open two accounts.
        if (key.Length < MinKeyLength || (FindOwner(player.Server, digest) is { } owner && owner != player.Id))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (isPublisher)
            player.Account.PublisherHash = digest;
        else
            player.Account.KeyHash = digest;
        return new();
    }

    public static string CreateKey() =>
        string.Join('-', Enumerable.Range(0, KeyGroups).Select(_ => RandomNumberGenerator.GetString(KeyCharacters, KeyGroupLength)));

    /// <summary>Corrects the case and the separators of a key that the player has typed in.</summary>
    public static string NormalizeKey(string typed) =>
        string.Join('-', typed.ToUpperInvariant().Where(char.IsAsciiLetterOrDigit).Chunk(KeyGroupLength).Select(group => new string(group)));

    /// <summary>Derives the secret that a machine sends to a server on another machine. Other servers do not accept it.</summary>
    /// <param name="server">Hash of the server's certificate.</param>
    public static string SecretFor(byte[] server, string secret) => SecretFor(server, DigestOf(secret));

    /// <summary>
    /// Clients used to send the same secret to every server, and its hash may still be stored here. If the new secret was derived from that
    /// one, the stored hash is replaced. Otherwise returns false.
    /// </summary>
    internal static bool Upgrade(Account account, string secret, Peer peer)
    {
        var server = peer.Server.CertificateDigest;
        bool IsOld(ByteString storedHash) => AreEqual(DigestOf(SecretFor(server, storedHash)), DigestOf(secret));
        if (!peer.Socket.IsEncrypted)
            return false;

        // Clients on this machine still send the old secret.
        if (IsOld(account.SecretHash))
            account.SecretHash = peer.Socket.IsOnThisMachine ? account.SecretHash : DigestOf(secret);
        else if (account.MachineHashes.FirstOrDefault(IsOld) is { } oldHash)
            account.MachineHashes[account.MachineHashes.IndexOf(oldHash)] = DigestOf(secret);
        else
            return false;
        return true;
    }

    /// <summary>
    /// Makes this secret the only valid one. All other secrets, the key and the link to the publisher are revoked, because they may be
    /// known to a thief.
    /// </summary>
    internal static void SetOnlySecret(Account account, string secret)
    {
        (account.SecretHash, account.KeyHash, account.PublisherHash) = (DigestOf(secret), ByteString.Empty, ByteString.Empty);
        account.MachineHashes.Clear();
    }

    /// <summary>Makes this key the only way to log in. All machines are revoked.</summary>
    internal static void ReplaceKey(Account account, string key)
    {
        SetOnlySecret(account, RandomNumberGenerator.GetHexString(64));
        account.KeyHash = DigestOf(key);
    }

    /// <summary>Allows a machine to log in to the account that the key belongs to.</summary>
    /// <returns>The id of the account.</returns>
    internal static string AddMachine(GameServer server, string key, ByteString machineHash)
    {
        var id = FindOwner(server, DigestOf(key)) ?? throw new RequestRejectedException(Msg.RESULT.AuthenticFail);
        var account = server.Store.Get<Account>(id);
        if (!IsKnown(account, machineHash))
            account.MachineHashes.Add(machineHash);
        return id;
    }

    internal static bool IsKnown(Account account, ByteString machineHash) =>
        AreEqual(account.SecretHash, machineHash) || account.MachineHashes.Any(hash => AreEqual(hash, machineHash));

    internal static ByteString DigestOf(string secret) => ByteString.CopyFrom(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    // Returns the id of the account that the key belongs to.
    private static string? FindOwner(GameServer server, ByteString digest) => server.Store.ReadAll<Account>().Find(
        account => AreEqual(account.Record.KeyHash, digest) || AreEqual(account.Record.PublisherHash, digest)).Id;

    private static string SecretFor(byte[] server, ByteString digest) => Convert.ToHexString(HMACSHA256.HashData(digest.Span, server));

    private static bool AreEqual(ByteString digest, ByteString other) => CryptographicOperations.FixedTimeEquals(digest.Span, other.Span);
}
