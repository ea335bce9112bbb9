namespace Skirmish.Content;

/// <summary>Links of one distribution channel.</summary>
public sealed class DownloadChannelConfig
{
    public string ChannelId = "";
    public bool ShareQrCode = true;

    /// <summary>Added to everything that players share.</summary>
    public string ShareUrl = "";
    public string Website = "";
    public string OfficelUrl = "";
}

public sealed class ModeRoomConfig
{
    public Msg.PVPMODE Mode;
    public int Place = 1;
}

/// <summary>Limits how often the same text can be sent to the world chat.</summary>
public sealed class MsgForbiddenConfig
{
    /// <summary>One more than the number of sent texts that are remembered.</summary>
    public int MaxRecordCnt = 10;
    public float OutOfDateTime = 120;
    public int DuplicateCount = 4;
}

public sealed class ResourceNotEnoughSkip
{
    public Msg.ITEMTYPE Type;
    public SkipUI[] skipTypes = [];
}

/// <summary>A screen of the lobby that can be opened directly, and the page in it.</summary>
public sealed class SkipUI
{
    public eFunSkipType SkipTypes;
    public int[] ChildTypes = [];
}

public enum eFunSkipType
{
    HallMain,
    QuickGame,
    RankingMatch,
    EscapeMatch,
    Shop,
    Share,
    Mall,
    Rune,
    Friends,
    Role,
    NewPvp,
    PVE,
    Achievement,
    BattlePassport,
    Corps,
    Pvp5v5,
    Moments,
}

/// <summary>What a player must have reached to unlock a function of the lobby.</summary>
public sealed class UnlockDataInfo
{
    public UnlockFunction Fn;
    public eUnlockLimitType LimitType;
    public int Value;
}

public enum UnlockFunction { None, TeamMatch, SurvivalMode, Shop, RankingMatch, ModePreference, PveMode, Moba }

public enum eUnlockLimitType { None, PlayerLv, RoleCnt, PlayRound }

/// <summary>A picture that the lobby shows between two dates, and the screen to which it leads.</summary>
public sealed class ActPage
{
    public string CdnRes = "";
    public string Start = "";
    public string End = "";
    public eActPageFunSkip FunSkip = eActPageFunSkip.Null;
}

public enum eActPageFunSkip { Null = -1, LuckyLottery }
