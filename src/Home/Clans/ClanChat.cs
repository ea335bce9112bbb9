namespace Skirmish.Home;

/// <summary>The chat of clans, and the posts by which they look for members.</summary>
public static class ClanChat
{
    private const int MaxPostLength = 2000;

    [Answer(Msg.CSMsgID.ReqCorpsChat)]
    public static Msg.CSRspCorpsChat Say(Player player, Msg.CSReqCorpsChat request)
    {
        var clan = Clans.Of(player);
        var message = TextRules.Check(request.Content, Tables.CommonCfgInfo.ChatMsgMaxLen);
        if (message == "")
            throw new Refusal(Msg.RESULT.Fail);
        AddMessage(player.Home, clan, Msg.CORPSCHATTYPE.Null, player.Id, message);
        NotifyNeighbours(player, clan, message);
        return new() { Content = message };
    }

    /// <summary>One of the neighbours answers, unless another player of the clan is online.</summary>
    private static void NotifyNeighbours(Player player, Clan clan, string message)
    {
        var home = player.Home;
        var neighbours = clan.AwakeNeighbours(home.Calendar.Now);
        if (neighbours.Length == 0 || clan.MemberIds.Any(id => id != player.Id && home.Find(id) != null))
            return;
        var (neighbour, id) = (neighbours[Random.Shared.Next(neighbours.Length)], clan.Corps.Id);
        home.ChatBots.OnMessage(player.Id, neighbour, message, answer =>
        {
            // The neighbour may have left the clan in the meantime.
            if (home.Store.Find<Clan>(id) is { } current && current.Find(neighbour.Id) != null)
                AddMessage(home, current, Msg.CORPSCHATTYPE.Null, neighbour.Id, answer);
        });
    }

    /// <summary>Adds a message to the chat, where members who join later can read it, too.</summary>
    /// <param name="para">The players and the text in the message, depending on its type.</param>
    internal static void AddMessage(HomeServer home, Clan clan, Msg.CORPSCHATTYPE type, params string[] para)
    {
        var messages = clan.Corps.ChatList;
        messages.Add(new Msg.CSDTCorpsChat { Type = type, Para = { para }, Ts = home.Now });
        if (messages.Count > Tables.GlobalCfgInfo.CorpsChatCount)
            messages.RemoveAt(0);
        home.Notify(clan.MemberIds, new Msg.CSNtfCorpsChat { Type = type, Para = { para } });
    }

    /// <summary>Publishes a post by which the clan looks for members.</summary>
    /// <returns>The post as all players see it. Only the text is taken from the client, the rest is filled in by the server.</returns>
    internal static string Post(Player player, string text)
    {
        var (home, clan) = (player.Home, Clans.Of(player, Msg.CORPSPRIVILEGETYPE.Recruit));
        if (text.Length > MaxPostLength || CorpsRecruitInfo.Read(text)?.Msg is not { } message)
            throw new Refusal(Msg.RESULT.Fail);
        var last = Clans.Book(home).Posts.LastOrDefault(post => CorpsRecruitInfo.Read(post.Content)?.CorpsId == clan.Corps.Id);
        if (last != null && Math.Abs(home.Now - last.Ts) < GlobalConfig.Instance.CorpRecruitItvlSec)
            throw new Refusal(Msg.RESULT.TimeCd);
        return Post(home, clan, player.Id, TextRules.Check(message, Tables.CommonCfgInfo.ChatMsgMaxLen));
    }

    internal static string Post(HomeServer home, Clan clan, string playerId, string message)
    {
        var corps = clan.Corps;
        var content = new CorpsRecruitInfo
        {
            Time = home.Now, CorpsId = corps.Id, CorpsName = corps.Name, LogoId = corps.Logo, Lvl = corps.Level,
            LvlLimit = corps.LevelLimit, Attrs = [.. corps.AttrList], Msg = message,
        }.Write();
        var posts = Clans.Book(home).Posts;
        posts.Add(new Msg.CSDTCorpsRecruit { Id = playerId, Content = content, Ts = home.Now });
        if (posts.Count > Tables.GlobalCfgInfo.CorpsRecruitCount)
            posts.RemoveAt(0);
        return content;
    }
}
