namespace Skirmish.Backend;

/// <summary>The chat of clans, and the posts by which they look for members.</summary>
public static class ClanChat
{
    private const int MaxPostLength = 2000;

    [RequestHandler(Msg.CSMsgID.ReqCorpsChat)]
    public static Msg.CSRspCorpsChat Say(Player player, Msg.CSReqCorpsChat request)
    {
        var clan = Clans.Of(player);
        var message = TextRules.Check(request.Content, Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (message == "")
            throw new RequestRejectedException(Msg.RESULT.Fail);
        AddMessage(player.Server, clan, Msg.CORPSCHATTYPE.Null, player.Id, message);
        NotifyNeighbours(player, clan, message);
        return new() { Content = message };
    }

    /// <summary>One of the neighbours answers, unless another player of the clan is online.</summary>
    private static void NotifyNeighbours(Player player, Clan clan, string message)
    {
        var server = player.Server;
        var neighbours = clan.AwakeNeighbours(server.Calendar.Now);
        if (neighbours.Length == 0 || clan.MemberIds.Any(id => id != player.Id && server.Find(id) != null))
            return;
        var (neighbour, id) = (neighbours[Random.Shared.Next(neighbours.Length)], clan.Corps.Id);
        server.ChatBots.OnMessage(player.Id, neighbour, message, answer =>
        {
            // The neighbour may have left the clan in the meantime.
            if (server.Store.Find<Clan>(id) is { } current && current.Find(neighbour.Id) != null)
                AddMessage(server, current, Msg.CORPSCHATTYPE.Null, neighbour.Id, answer);
        });
    }

    /// <summary>Adds a message to the chat, where members who join later can read it, too.</summary>
    /// <param name="para">The players and the text in the message, depending on its type.</param>
    internal static void AddMessage(GameServer server, Clan clan, Msg.CORPSCHATTYPE type, params string[] para)
    {
        var messages = clan.Corps.ChatList;
        messages.Add(new Msg.CSDTCorpsChat { Type = type, Para = { para }, Ts = server.Now });
        if (messages.Count > Tables.GlobalCfgInfo.CorpsChatCount)
            messages.RemoveAt(0);
        server.Notify(clan.MemberIds, new Msg.CSNtfCorpsChat { Type = type, Para = { para } });
    }

    /// <summary>Publishes a post by which the clan looks for members.</summary>
    /// <returns>The post as all players see it. Only the text is taken from the client, the rest is filled in by the server.</returns>
    internal static string Post(Player player, string text)
    {
        var (server, clan) = (player.Server, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Recruit));
        if (text.Length > MaxPostLength || CorpsRecruitInfo.Read(text)?.Msg is not { } message)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        var lastPost = Clans.Book(server).Posts.LastOrDefault(post => CorpsRecruitInfo.Read(post.Content)?.CorpsId == clan.Corps.Id);
        if (lastPost != null && Math.Abs(server.Now - lastPost.Ts) < GlobalConfig.Instance.CorpRecruitItvlSec)
            throw new RequestRejectedException(Msg.RESULT.TimeCd);
        return Post(server, clan, player.Id, TextRules.Check(message, Tables.CommonCfgInfo.ChatMsgMaxLen));
    }

    internal static string Post(GameServer server, Clan clan, string playerId, string message)
    {
        var corps = clan.Corps;
        var content = new CorpsRecruitInfo
        {
            Time = server.Now, CorpsId = corps.Id, CorpsName = corps.Name, LogoId = corps.Logo, Lvl = corps.Level,
            LvlLimit = corps.LevelLimit, Attrs = [.. corps.AttrList], Msg = message,
        }.Write();
        var posts = Clans.Book(server).Posts;
        posts.Add(new Msg.CSDTCorpsRecruit { Id = playerId, Content = content, Ts = server.Now });
        if (posts.Count > Tables.GlobalCfgInfo.CorpsRecruitCount)
            posts.RemoveAt(0);
        return content;
    }
}
