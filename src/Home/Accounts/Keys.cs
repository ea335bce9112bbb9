using System.Security.Cryptography;
using System.Text;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>
/// How players prove who they are. Each machine has a secret of its own, and a key makes another machine known to the house. Of
/// all of them only digests are kept.
/// </summary>
public static class Keys
{
    private const int ShortestKey = 20;

    /// <summary>A new key, in place of the one that he had. Machines that came in with that one stay known.</summary>
    [Answer(Msg.CSMsgID.ReqBindAccount)]
    public static Msg.CSRspBindAccount Change(Player player, Msg.CSReqBindAccount ask)
    {
        var key = ask.AuthSDKCode.GetValueOrDefault("key", "");
        if (key.Length < ShortestKey)
            throw new Refusal(Msg.RESULT.AuthenticFail);
        player.Account.KeyHash = DigestOf(key);
        return new();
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

    private static bool Fits(ByteString digest, ByteString other) => CryptographicOperations.FixedTimeEquals(digest.Span, other.Span);
}
