namespace Skirmish.Lobby;

/// <summary>A post on the noticeboard, possibly with a battle replay. All lists share one object for each post.</summary>
public sealed class MomentsDataCell(ulong number, string owner, long pubdate)
{
    // Rate limit for likes: the length of the interval in seconds, and the number of changes in it.
    private const double LikeCtrlInterval = 2;
    private const int MaxLikesInTime = 4;

    private const int MaxShownCount = 9999;
    private const int SimpleCount = 3;

    private double? _preUpdateTime;
    private double? _preLikeTime;
    private int _likesInTime;
    private uint _msgCnt;

    public ulong Number => number;
    public string Owner => owner;

    /// <summary>In server time.</summary>
    public long Pubdate => pubdate;
    public string TextContent { get; private set; } = "";
    public uint TipsOffCnt { get; private set; }

    /// <summary>So many players have reported the post that it is hidden.</summary>
    public bool TagTipoff => TipsOffCnt >= Tables.CommonCfgInfo.CircleStateHateThreshold;
    public bool TagForbidden { get; internal set; }

    public Msg.MAPTYPE MapType { get; private set; }
    public Msg.PVPMODE PvpMode { get; private set; }

    /// <summary>The path of the replay on the content delivery network (CDN); empty if there is none.</summary>
    public string BattleUri { get; private set; } = "";
    public string ApkVer { get; private set; } = "";
    public string ResVer { get; private set; } = "";
    public bool HasBattleReplay => BattleUri != "";

    /// <summary>A replay only works in the version of the game in which the battle was played.</summary>
    public bool CanReplay =>
        HasBattleReplay && ApkVer == Device.Version && ResManager.GetResVerBattle(ResVer) == ResManager.GetResVerBattle();

    public List<string> LikeList { get; } = [];
    public string LikeCntText => FormatCount(LikeList.Count);
    public bool IsLiked => LikeList.Contains(SelfPlayerInfo.Instance.UserId);

    /// <summary>A few players who like the post, always including the logged-in player if they do.</summary>
    public IEnumerable<string> LikeSimpleList =>
        IsLiked && LikeList.IndexOf(SelfPlayerInfo.Instance.UserId) >= SimpleCount
            ? LikeList.Take(SimpleCount - 1).Append(SelfPlayerInfo.Instance.UserId)
            : LikeList.Take(SimpleCount);

    /// <summary>The comments that have been loaded so far, oldest first.</summary>
    public List<MomentsMessage> MsgList { get; } = [];

    /// <summary>Without the comments of blocked players.</summary>
    public List<MomentsMessage> VisibleMsgList => MsgList.FindAll(message => !SelfPlayerInfo.Instance.Blacklist.Contains(message.From));

    public List<MomentsMessage> MsgSimpleList => [.. VisibleMsgList.Take(SimpleCount)];
    public int MsgCnt => Math.Max((int)_msgCnt, MsgList.Count);
    public string MsgCntText => FormatCount(MsgCnt);
    public uint LastMsgId => MsgList.Count == 0 ? 0 : MsgList[^1].Number;

    /// <summary>The post may have changed since it was last requested.</summary>
    public bool IsOutOfDate => MomentsMgr.Instance.IsOutOfDate(_preUpdateTime);

    private static string FormatCount(int count) => count >= MaxShownCount ? $"{MaxShownCount}+" : $"{count}";

    /// <returns>Whether anything has changed.</returns>
    internal bool Update(Msg.CSDTCircleStateData data)
    {
        var isNew = _preUpdateTime == null;
        _preUpdateTime = Clock.RealTime;
        var before = (TextContent, TipsOffCnt, TagForbidden, MsgCnt, BattleUri);
        (TextContent, TipsOffCnt, TagForbidden, _msgCnt) = (data.Content, data.HateCount, data.IsForbidden, data.MessageCount);
        (MapType, PvpMode, BattleUri, ApkVer, ResVer) = (data.MapType, data.Mode, data.URI, data.ApkVersion, data.ResourceVersion);
        var changed = UpdateLikes(data.LikePlayers) | UpdateMessages(data.Messages, keepsOthers: !isNew);
        return changed || isNew || before != (TextContent, TipsOffCnt, TagForbidden, MsgCnt, BattleUri);
    }

    /// <summary>The player was offline, so comments may have been deleted unnoticed. The next update replaces all of them.</summary>
    internal void Invalidate() => _preUpdateTime = null;

    internal void SetLike(string userId, bool like)
    {
        LikeList.Remove(userId);
        if (like)
            LikeList.Add(userId);
    }

    internal void AddMessages(IEnumerable<MomentsMessage> messages) =>
        MsgList.AddRange(messages.Where(message => message.Number > LastMsgId));

    /// <summary>Also accepts a comment that has not been loaded yet.</summary>
    internal void RemoveMessage(uint number)
    {
        MsgList.RemoveAll(message => message.Number == number);
        if (_msgCnt > 0)
            _msgCnt--;
    }

    /// <summary>Returns false if the rate limit is exceeded.</summary>
    internal bool TryLike()
    {
        if (!(Clock.RealTime - _preLikeTime < LikeCtrlInterval))
            (_preLikeTime, _likesInTime) = (Clock.RealTime, 0);
        return _likesInTime++ < MaxLikesInTime;
    }

    private bool UpdateLikes(IEnumerable<string> players)
    {
        if (LikeList.SequenceEqual(players))
            return false;
        LikeList.Clear();
        LikeList.AddRange(players);
        return true;
    }

    // The server sends only the first comments. If these are unchanged, the others that were loaded can be kept.
    private bool UpdateMessages(IReadOnlyList<Msg.CSDTCircleLeaveMessage> messages, bool keepsOthers)
    {
        var current = keepsOthers ? MsgList.Take(messages.Count) : MsgList;
        if (current.Select(message => message.Number).SequenceEqual(messages.Select(message => message.Id)))
            return false;
        MsgList.Clear();
        MsgList.AddRange(messages.Select(MomentsMessage.Of));
        return true;
    }
}
