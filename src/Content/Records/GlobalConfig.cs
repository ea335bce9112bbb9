namespace Skirmish.Content;

/// <summary>The settings of the lobby: available modes, music, colours, feature switches and links.</summary>
[AutoCreateSingleton]
[ResourceConfig("global/GlobalConfig.bin")]
public sealed partial class GlobalConfig : ResMetaSingleton<GlobalConfig>
{
    public DownloadChannelConfig?[] DcCfgs = [null];

    /// <summary>In the order in which the lobby shows them.</summary>
    public GameMode[] NormalModes = [];
    public GameMode[] RankModes = [];
    public GameMode[] MobaModes = [GameMode.Moba];
    public ModeRoomConfig[] RoomCfg = [];

    /// <summary>The music of the lobby. One track is played, chosen at random.</summary>
    public string[] HallBgm = [];
    public string[] BattleBgm = [];

    public UnlockDataInfo[] UnlockInfos = [];
    public MsgForbiddenConfig MsgForbiddenCfg = new();
    public VoiceConfig Voice = new();

    public uint CorpsLogoBgCnt = 1;
    public uint CorpsLogoFgCnt = 1;

    /// <summary>Maximum length of a clan's description.</summary>
    public uint CorpsDescMaxLen = 120;

    /// <summary>Minimum number of seconds between two posts that look for clan members.</summary>
    public int CorpRecruitItvlSec = 300;

    /// <summary>Minimum number of seconds between two invitations in the world chat.</summary>
    public int WorldInviteSec = 60;

    public bool TagShowInviteExchange = true;
    public bool TagShowLottery = true;
    public bool TagShowUsage;

    /// <summary>Seconds until the game asks for a review. The time is doubled whenever it has asked. 0 for never.</summary>
    public int ReviewWindowShowItvlSec = 3600;

    /// <summary>The page on which players review the game. If empty, the game does not ask.</summary>
    public string ReviewPage = "";

    /// <summary>
    /// The service that receives feedback for the developers, and the game's ID there. If empty, the operator of the server
    /// receives the feedback. Players who use Japanese fill in a page instead, if there is one.
    /// </summary>
    public string FeedbackService = "";
    public string FeedbackGame = "";
    public string FeedbackPage = "";

    public bool TagAndroidPayOpen = true;
    public bool TagApplePayOpen = true;

    /// <summary>Addresses of the terms of use and of the policy.</summary>
    public string[] UsageAndPolicy = [];
    public string[] CapitalSettlement = [];
    public string[] Commerce = [];

    /// <summary>Real-money prices are divided by this number for display.</summary>
    public uint PayCell = 100;

    public bool TagShowMonthCard = true;
    public bool TagShowLiveStream = true;
    public bool TagAndroidShow5v5 = true;
    public bool TagIosShow5v5;

    /// <summary>The screens to offer to a player who has too few of an item.</summary>
    public ResourceNotEnoughSkip[] Skips = [];

    public string LiveStreamWatchUrl = "";
    public string LiveStreamShowUrl = "";
    public ActPage[] ActPages = [];

    /// <summary>Raised whenever the settings have been read, including the first time.</summary>
    public static event Action<GlobalConfig>? Reloaded;

    public bool TagShow5v5 => TagAndroidShow5v5;

    public string? GetUsageStr => UsageAndPolicy.ElementAtOrDefault(0);

    public string? GetPolicyStr => UsageAndPolicy.ElementAtOrDefault(1);

    public string? GetCapitalSettlementStr => CapitalSettlement.ElementAtOrDefault(0);

    public string? GetCommerceStr => Commerce.ElementAtOrDefault(0);

    public bool CheckModeOpen(GameMode mode) => NormalModes.Contains(mode);

    /// <summary>-1 if the mode is not available.</summary>
    public int GetNormalModeIndex(GameMode mode) => Array.IndexOf(NormalModes, mode);

    public SkipUI[]? GetNotEnoughSkip(Msg.ITEMTYPE type) => Skips.FirstOrDefault(skip => skip.Type == type)?.skipTypes;

    /// <summary>Returns the entry of a distribution channel. An empty ID stands for the one from which this copy was downloaded.</summary>
    public DownloadChannelConfig? GetDownloadChannelConfig(string id)
    {
        if (id == "")
            id = AppUtil.GetDownloadChannelId();
        return DcCfgs.FirstOrDefault(channel => channel?.ChannelId == id);
    }

    /// <summary>Returns the entry that fits this copy best. Never null.</summary>
    public DownloadChannelConfig GetDownloadChannelConfig() =>
        GetDownloadChannelConfig(AppUtil.GetDownloadChannelId())
        ?? GetDownloadChannelConfig(AppUtil.GetBuildChannelId())
        ?? DcCfgs.FirstOrDefault()
        ?? new DownloadChannelConfig();

    protected override void OnReload() => Reloaded?.Invoke(this);
}
