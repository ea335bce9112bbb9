using System.Security.Cryptography;
using System.Text;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>
/// How players prove who they are. Each machine has a secret of its own, of which every house hears something else, and a key makes
/// another machine known to the house. Of all of them only digests are kept.
/// </summary>
public static class Keys
{
    private const int ShortestKey = 20;

    // Without signs that are easily confused, such as 0 and O.
    private const string Signs = "23456789ABCDEFGHJKMNPQRSTUVWXYZ";
    private const int Groups = 4;
    private const int GroupLength = 5;

    /// <summary>A new key, in place of the one that he had.</summary>
    [Answer(Msg.CSMsgID.ReqBindAccount)]
    public static Msg.CSRspBindAccount Change(Player player, Msg.CSReqBindAccount ask)
    {
        var key = ask.AuthSDKCode.GetValueOrDefault("key", "");
        if (key.Length < ShortestKey)
            throw new Refusal(Msg.RESULT.AuthenticFail);
        player.Account.KeyHash = DigestOf(key);
        return new();
    }

    public static string Make() =>
        string.Join('-', Enumerable.Range(0, Groups).Select(_ => RandomNumberGenerator.GetString(Signs, GroupLength)));

    /// <summary>What a machine with this secret shows to the house of a friend. It opens no other one.</summary>
    /// <param name="house">Digest of its certificate.</param>
    public static string SecretFor(byte[] house, string secret) => SecretFor(house, DigestOf(secret));

    /// <summary>
    /// Machines used to show the same secret everywhere, and its digest is kept here. It tells what they show now: who does is known by
    /// that from now on, and no longer by the old one.
    /// </summary>
    internal static bool Upgrade(Account account, string secret, Peer peer)
    {
        var house = peer.Home.CertificateDigest;
        bool IsOld(ByteString known) => Fits(DigestOf(SecretFor(house, known)), DigestOf(secret));
        if (!peer.Socket.IsEncrypted)
            return false;

        // On this machine the old one is still needed.
        if (IsOld(account.SecretHash))
            account.SecretHash = peer.Socket.IsOnThisMachine ? account.SecretHash : DigestOf(secret);
        else if (account.MachineHashes.FirstOrDefault(IsOld) is { } old)
            account.MachineHashes[account.MachineHashes.IndexOf(old)] = DigestOf(secret);
        else
            return false;
        return true;
    }

    /// <summary>From now on only this secret opens the account: whoever has stolen another one, or a key, stays outside.</summary>
    internal static void Renew(Account account, string secret)
    {
        (account.SecretHash, account.KeyHash) = (DigestOf(secret), ByteString.Empty);
        account.MachineHashes.Clear();
    }

    /// <summary>From now on only this key opens the account, and no machine is known.</summary>
    internal static void Replace(Account account, string key)
    {
        Renew(account, RandomNumberGenerator.GetHexString(64));
        account.KeyHash = DigestOf(key);
    }

    /// <summary>Whoever has the key may come in from this machine from now on.</summary>
    /// <returns>Whose key it is.</returns>
    internal static string Admit(HomeServer home, string key, ByteString machine)
    {
        var digest = DigestOf(key);
        var id = home.Store.Look<Account>().Find(account => Fits(account.Record.KeyHash, digest)).Id
            ?? throw new Refusal(Msg.RESULT.AuthenticFail);
        var account = home.Store.Get<Account>(id);
        if (!IsKnown(account, machine))
            account.MachineHashes.Add(machine);
        return id;
    }

    internal static bool IsKnown(Account account, ByteString machine) =>
        Fits(account.SecretHash, machine) || account.MachineHashes.Any(known => Fits(known, machine));

    internal static ByteString DigestOf(string secret) => ByteString.CopyFrom(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    private static string SecretFor(byte[] house, ByteString digest) => Convert.ToHexString(HMACSHA256.HashData(digest.Span, house));

    private static bool Fits(ByteString digest, ByteString other) => CryptographicOperations.FixedTimeEquals(digest.Span, other.Span);
}
