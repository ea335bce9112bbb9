namespace Skirmish.Content;

/// <summary>The settings of the lobby: modes on offer, music, palettes, switches, links.</summary>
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

    /// <summary>One of them plays, chosen at random.</summary>
    public string[] HallBgm = [];
    public string[] BattleBgm = [];

    public UnlockDataInfo[] UnlockInfos = [];
    public MsgForbiddenConfig MsgForbiddenCfg = new();
    public VoiceConfig Voice = new();

    public uint CorpsLogoBgCnt = 1;
    public uint CorpsLogoFgCnt = 1;

    /// <summary>How much a clan can say about itself.</summary>
    public uint CorpsDescMaxLen = 120;

    /// <summary>Seconds between two posts that look for clan members.</summary>
    public int CorpRecruitItvlSec = 300;

    /// <summary>Seconds between two invitations to the world chat.</summary>
    public int WorldInviteSec = 60;

    public bool TagShowInviteExchange = true;
    public bool TagShowLottery = true;
    public bool TagShowUsage;

    /// <summary>Seconds before the game asks for a review; doubled with every time it asked. 0: never.</summary>
    public int ReviewWindowShowItvlSec = 3600;

    /// <summary>Where players write what they think of the game; empty: nobody is asked.</summary>
    public string ReviewPage = "";

    /// <summary>
    /// The service that takes what players write to the makers, and the game's number there; empty: whoever keeps the house takes it.
    /// Players who read Japanese fill in a page instead, if there is one.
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

    /// <summary>What a real-money price is divided by for display.</summary>
    public uint PayCell = 100;

    public bool TagShowMonthCard = true;
    public bool TagShowLiveStream = true;
    public bool TagAndroidShow5v5 = true;
    public bool TagIosShow5v5;

    /// <summary>Where to send a player who is short of something.</summary>
    public ResourceNotEnoughSkip[] Skips = [];

    public string LiveStreamWatchUrl = "";
    public string LiveStreamShowUrl = "";
    public ActPage[] ActPages = [];

    /// <summary>Raised whenever the settings were read, the first time included.</summary>
    public static event Action<GlobalConfig>? Reloaded;

    public bool TagShow5v5 => TagAndroidShow5v5;

    public string? GetUsageStr => UsageAndPolicy.ElementAtOrDefault(0);

    public string? GetPolicyStr => UsageAndPolicy.ElementAtOrDefault(1);

    public string? GetCapitalSettlementStr => CapitalSettlement.ElementAtOrDefault(0);

    public string? GetCommerceStr => Commerce.ElementAtOrDefault(0);

    public bool CheckModeOpen(GameMode mode) => NormalModes.Contains(mode);

    /// <summary>-1 when the mode is not on offer.</summary>
    public int GetNormalModeIndex(GameMode mode) => Array.IndexOf(NormalModes, mode);

    public SkipUI[]? GetNotEnoughSkip(Msg.ITEMTYPE type) => Skips.FirstOrDefault(skip => skip.Type == type)?.skipTypes;

    /// <summary>The entry of a distribution channel; an empty id stands for the one this copy was downloaded from.</summary>
    public DownloadChannelConfig? GetDownloadChannelConfig(string id)
    {
        if (id == "")
            id = AppUtil.GetDownloadChannelId();
        return DcCfgs.FirstOrDefault(channel => channel?.ChannelId == id);
    }

    /// <summary>The entry that fits this copy best, never null.</summary>
    public DownloadChannelConfig GetDownloadChannelConfig() =>
        GetDownloadChannelConfig(AppUtil.GetDownloadChannelId())
        ?? GetDownloadChannelConfig(AppUtil.GetBuildChannelId())
        ?? DcCfgs.FirstOrDefault()
        ?? new DownloadChannelConfig();

    protected override void OnReload() => Reloaded?.Invoke(this);
}
