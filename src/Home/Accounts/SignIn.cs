using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>The way into the lobby.</summary>
public static class SignIn
{
    private const int LongestId = 32;
    private const int ShortestSecret = 32;

    [Answer(Msg.CSMsgID.ReqServerAddr)]
    public static Msg.CSRspServerAddr NameLobby(Peer peer) => new() { ServerAddr = peer.Address };

    [Answer(Msg.CSMsgID.ReqVersionCheck)]
    public static Msg.CSRspVersionCheck CheckVersion(Peer peer) => new();

    [Answer(Msg.CSMsgID.ReqResourceVersionCheck)]
    public static Msg.CSRspResourceVersionCheck CheckFiles(Peer peer, Msg.CSReqResourceVersionCheck ask) =>
        new() { ApkVersion = ask.ApkVersion, ResourceVersion = ResManager.StartResVer, Cdn = peer.FileAddress, SlaveCdn = peer.FileAddress };

    [Answer(Msg.CSMsgID.ReqHeart)]
    public static Msg.CSRspHeart Beat(Peer peer, Msg.CSReqHeart ask) => new() { Time = ask.Time, NowServerTime = (ulong)peer.Home.Now };

    /// <summary>An id belongs to the first who comes under it, and to whoever knows his secret or has his key.</summary>
    [Answer(Msg.CSMsgID.ReqLogin)]
    public static Msg.CSRspLogin Enter(Peer peer, Msg.CSReqLogin ask)
    {
        var secret = ask.AuthSDKCode.GetValueOrDefault("token", "");
        if (secret.Length < ShortestSecret)
            throw new Refusal(Msg.RESULT.AuthenticFail);
        var machine = Keys.DigestOf(secret);
        var id = ask.AuthSDKCode.TryGetValue("key", out var key) ? Keys.Admit(peer.Home, key, machine) : ask.ChannelUserId;
        if (id.Length is 0 or > LongestId || !id.All(char.IsAsciiLetterOrDigit))
            throw new Refusal(Msg.RESULT.AuthenticFail);

        var account = peer.Home.Store.Get<Account>(id);
        if (account.SecretHash.IsEmpty)
        {
            (account.SecretHash, account.Login) = (machine, NewPlayer.Describe(id, peer.Home.Now));
            account.Follows.AddRange(NewPlayer.Friends);
            account.Neighbours.AddRange(NewPlayer.Friends);
        }
        else if (!Keys.IsKnown(account, machine))
            throw new Refusal(Msg.RESULT.AuthenticFail);

        Codes.Give(peer.Home, account);
        Statistics.CountBelongings(account.Login);
        Trials.End(account.Login, peer.Home.Now);
        peer.Home.Calendar.Begin(account);
        if (peer.Home.Find(id) is { } before && before.Peer != peer)
            before.Peer.Dismiss(Msg.REASON.Relogin);
        peer.Player = new(peer, id);
        Cards.TellFollows(peer.Player);
        Clans.Tell(peer.Player);
        Matching.InviteBack(peer.Player);
        Lotteries.TellWheel(peer.Player);
        Seasons.Announce(peer.Player);
        Wishes.Announce(peer.Player);
        Post.Deliver(peer.Player);
        Codes.Tell(peer.Home, id);

        var reply = account.Login.Clone();

        // News of friends is told once.
        account.Login.DonateCrystalDatas.Clear();
        reply.Key = ByteString.CopyFrom(RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize));
        (reply.ServiceAppId, reply.ServiceKey) = ("house", peer.Player.ServiceKey);
        peer.Home.Calendar.Describe(reply);
        Town.Describe(peer.Home, reply);
        reply.Circle = News.Describe(peer.Home, id);
        return reply;
    }
}
