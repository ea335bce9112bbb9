using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>Handles the requests of a client until it is in the lobby.</summary>
public static class LoginRequests
{
    private const int MaxIdLength = 32;
    private const int MinSecretLength = 32;

    [RequestHandler(Msg.CSMsgID.ReqServerAddr)]
    public static Msg.CSRspServerAddr GetLobbyAddress(Peer peer) => new() { ServerAddr = peer.Address };

    [RequestHandler(Msg.CSMsgID.ReqVersionCheck)]
    public static Msg.CSRspVersionCheck CheckVersion(Peer peer) => new();

    [RequestHandler(Msg.CSMsgID.ReqResourceVersionCheck)]
    public static Msg.CSRspResourceVersionCheck CheckFiles(Peer peer, Msg.CSReqResourceVersionCheck request) => new()
    {
        ApkVersion = request.ApkVersion, ResourceVersion = ResManager.StartResVer, Cdn = peer.FileAddress, SlaveCdn = peer.FileAddress,
    };

    [RequestHandler(Msg.CSMsgID.ReqHeart)]
    public static Msg.CSRspHeart Heartbeat(Peer peer, Msg.CSReqHeart request) =>
        new() { Time = request.Time, NowServerTime = (ulong)peer.Server.Now };

    /// <summary>The first login with an id creates the account. All others require its secret or key.</summary>
    [RequestHandler(Msg.CSMsgID.ReqLogin)]
    public static Msg.CSRspLogin LogIn(Peer peer, Msg.CSReqLogin request)
    {
        CheckClientVersion(request.ApkVersion);
        var (account, isNew) = Authenticate(peer, request);
        if (!ConnectionLimits.HasRoom(peer.Socket, peer.Server.Players.Count(player => player.Id != account.Login.Id)))
            throw new RequestRejectedException(Msg.RESULT.WaitCountLimit) { CanBeQueued = true };
        if (isNew && !peer.Server.Limits.MayRegister(peer.Socket))
            throw new RequestRejectedException(Msg.RESULT.WaitCountLimit);
        peer.Server.Limits.AddPlayer(peer.Socket);
        UpdateAccount(peer.Server, account);
        if (peer.Server.Find(account.Login.Id) is { } previousLogin && previousLogin.Peer != peer)
            previousLogin.Peer.Disconnect(Msg.REASON.Relogin);
        peer.Player = new(peer, account.Login.Id);
        SendNotifications(peer.Player);
        return CreateReply(peer.Player, isNew);
    }

    // Different versions would simulate battles differently.
    private static void CheckClientVersion(string version)
    {
        if (version != "" && version != Device.Version)
            throw new RequestRejectedException(Msg.RESULT.ApkVersionLimit)
            {
                Notice = new()
                {
                    Id = 1, Title = "Another version",
                    Content = $"This house plays version {Device.Version}, and your game is version {version}. "
                        + "Play with the same one to come in.",
                },
            };
    }

    private static (Account Account, bool IsNew) Authenticate(Peer peer, Msg.CSReqLogin request)
    {
        var (server, credentials) = (peer.Server, request.AuthSDKCode);
        var (secret, newSecret) = (credentials.GetValueOrDefault("token", ""), credentials.GetValueOrDefault("next", ""));
        if (secret.Length < MinSecretLength || newSecret.Length is > 0 and < MinSecretLength)
            throw new RequestRejectedException(Msg.RESULT.AuthenticFail);
        var secretHash = Authentication.DigestOf(secret);

        var id = credentials.TryGetValue("key", out var key) || credentials.TryGetValue(Authentication.PublisherId, out key)
            ? Authentication.AddMachine(server, key, secretHash)
            : request.ChannelUserId;
        if (id.Length is 0 or > MaxIdLength || !id.All(char.IsAsciiLetterOrDigit))
            throw new RequestRejectedException(Msg.RESULT.AuthenticFail);

        var account = server.Store.Get<Account>(id);
        var isNew = account.SecretHash.IsEmpty;
        if (isNew)
        {
            (account.SecretHash, account.Login) = (secretHash, NewPlayer.CreateLogin(id, server.Now));
            account.Follows.AddRange(NewPlayer.Friends);
            account.Neighbours.AddRange(NewPlayer.Friends);
        }

        // The secret may have been changed by an earlier login whose reply was lost.
        else if (!Authentication.IsKnown(account, secretHash) && !Authentication.IsKnown(account, Authentication.DigestOf(newSecret))
            && !Authentication.Upgrade(account, secret, peer))
            throw new RequestRejectedException(Msg.RESULT.AuthenticFail);
        if (newSecret != "")
            Authentication.SetOnlySecret(account, newSecret);
        return (account, isNew);
    }

    private static void UpdateAccount(GameServer server, Account account)
    {
        Codes.EnsureCode(server, account);
        Statistics.CountBelongings(account.Login);
        Trials.End(account.Login, server.Now);

        // After a login, clients show all fighters that the player does not own in the default outfit, and keep it if they are bought.
        foreach (var role in account.Login.Role.NotRoles)
            role.SkinId = SkinIds.DefaultOf(role.Id);
        Achievements.Begin(account.Login);
        server.Calendar.Begin(account);
        account.Login.Base.LastLoginTime = server.Now;
    }

    // Sent separately, because the login reply has no fields for it.
    private static void SendNotifications(Player player)
    {
        Cards.SendFollows(player);
        Clans.Notify(player);
        player.Server.Teams.Notify(player);
        CharmGifts.Notify(player);
        Matchmaking.InviteBack(player);
        Lotteries.NotifyWheel(player);
        Seasons.Announce(player);
        FeaturePoll.Announce(player);
        Mail.Deliver(player);
        Codes.Notify(player.Server, player.Id);
        WorldChat.SendMissed(player);
        PrivateChat.SendMissed(player);

        // The player's feed on the noticeboard can be loaded.
        player.Push(new Msg.CSNTFCircleStateInitOK());
    }

    private static Msg.CSRspLogin CreateReply(Player player, bool isNew)
    {
        var reply = player.Login.Clone();
        reply.IsNewPlayer = isNew;

        // Gifts of friends are reported only once.
        player.Login.DonateCrystalDatas.Clear();
        reply.Key = ByteString.CopyFrom(RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize));
        (reply.ServiceAppId, reply.ServiceKey) = ("skirmish", player.ServiceKey);
        player.Server.Calendar.Describe(reply);
        LoginNotices.Describe(player.Server, reply);
        reply.Circle = News.Describe(player.Server, player.Id);
        return reply;
    }
}
