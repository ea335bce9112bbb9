namespace Skirmish.Lobby;

/// <content>The clan's chat and events, and the posts of clans that look for members.</content>
public sealed partial class CorpsManager
{
    public readonly Signal<CorpsMsgInfo> MsgCallback = new();
    public readonly Signal<CorpsRecruitInfo> NewRecruitCallback = new();

    // Both lists are sorted by time, the newest entry last.
    private readonly List<CorpsMsgInfo> _msgs = [];
    private readonly List<CorpsRecruitInfo> _recruitList = [];

    public IReadOnlyList<CorpsMsgInfo> Msgs => _msgs;
    public IReadOnlyList<CorpsRecruitInfo> RecruitList => _recruitList;

    public int UnreadMsgCnt => _msgs.AsEnumerable().Reverse().TakeWhile(msg => msg.Time > MsgReadTime).Count();
    public int UnreadRecruitCnt => _recruitList.AsEnumerable().Reverse().TakeWhile(post => post.Time > RecruitReadTime).Count();

    private static long MsgReadTime
    {
        get => AccountProfile.GetProfileLong("CorpsMsgReadTime", 0);
        set => AccountProfile.SetProfileLong("CorpsMsgReadTime", value);
    }

    private static long RecruitReadTime
    {
        get => AccountProfile.GetProfileLong("CorpsRecruitReadTime", 0);
        set => AccountProfile.SetProfileLong("CorpsRecruitReadTime", value);
    }

    // A message's time may be slightly ahead of this clock.
    public void SetAllMsgReaded()
    {
        if (UnreadMsgCnt == 0)
            return;
        MsgReadTime = Math.Max(ServerClock.Instance.GetSvrTime(), _msgs[^1].Time);
        UpdateCallback.Raise();
    }

    public void SetAllRecruitReaded()
    {
        if (UnreadRecruitCnt == 0)
            return;
        RecruitReadTime = Math.Max(ServerClock.Instance.GetSvrTime(), _recruitList[^1].Time);
        UpdateCallback.Raise();
    }

    /// <param name="done">Called with whether the message was sent.</param>
    public void ReqSendMessage(string text, Action<bool>? done = null) => Server.Request(new Msg.CSReqCorpsChat { Content = text }, done);

    /// <summary>Posts in the world chat that the clan is looking for members.</summary>
    public void ReqSendRecruit(string text)
    {
        if (SelfCorpsInfo is not { } corps || LacksPermission(Msg.CORPSPRIVILEGETYPE.Recruit))
            return;
        if (GetNextRecruitLeftTime() > 0)
        {
            LobbyHost.Ui.Tip(Texts.Get("Corps_Recruit_Repeat"));
            return;
        }
        var post = new CorpsRecruitInfo
        {
            Time = ServerClock.Instance.GetSvrTime(), CorpsId = corps.Id, CorpsName = corps.Name, LogoId = corps.LogoId, Lvl = corps.Lvl,
            LvlLimit = corps.JoinLvlLimit, Attrs = corps.Attrs, Msg = text,
        };
        Server.Request(new Msg.CSReqWorldChat { Type = Msg.WORLDCHAT_TYPE.Recruit, Content = post.Write() });
    }

    /// <summary>Seconds until the clan may post again.</summary>
    public long GetNextRecruitLeftTime() => _recruitList.FindLast(post => post.CorpsId == SelfCorpsInfo?.Id) is { } last
        ? ServerClock.Instance.GetSvrLeftTime(last.Time + GlobalConfig.Instance.CorpRecruitItvlSec)
        : 0;

    /// <summary>The text comes from another player, so an invalid post is ignored.</summary>
    internal void AddRecruitInfo(string senderId, long time, string content)
    {
        if (Read(senderId, time, content) is not { } post)
            return;
        _recruitList.Add(post);
        NewRecruitCallback.Raise(post);
    }

    // Hides chat messages of blocked players, but not events in the clan.
    private static bool IsIgnored(Msg.CORPSCHATTYPE type, IReadOnlyList<string> para) =>
        type == Msg.CORPSCHATTYPE.Null && para is [var author, ..] && Self.Blacklist.Contains(author);

    private static CorpsRecruitInfo? Read(string senderId, long time, string content)
    {
        var post = CorpsRecruitInfo.Read(content);
        if (post != null)
            (post.SenderId, post.Time) = (senderId, time);
        return post;
    }

    private void FillRecruitList(IEnumerable<Msg.CSDTCorpsRecruit> posts)
    {
        _recruitList.Clear();
        var validPosts = posts.Select(post => Read(post.Id, post.Ts, post.Content)).OfType<CorpsRecruitInfo>();
        _recruitList.AddRange(validPosts.OrderBy(post => post.Time));
    }

    [OnMessage]
    private void NtfChat(Msg.CSNtfCorpsChat chat)
    {
        if (!Inited || IsIgnored(chat.Type, chat.Para))
            return;
        var msg = new CorpsMsgInfo(chat.Type, ServerClock.Instance.GetSvrTime(), [.. chat.Para]);
        _msgs.Add(msg);
        MsgCallback.Raise(msg);
        UpdateCallback.Raise();
    }
}
