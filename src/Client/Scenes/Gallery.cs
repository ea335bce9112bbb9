using System.Reflection;
using Skirmish.Client;
using Skirmish.Lobby;

namespace Skirmish.Scenes;

/// <summary>Opens any screen of the game by its class name, with sample data: <c>--scene UIHallMall</c>.</summary>
public sealed class Gallery : Component
{
    private const BindingFlags Static = BindingFlags.Public | BindingFlags.Static;

    private static readonly string[] OpenerPrefixes = ["Show", "Open"];

    // Sample arguments for the methods that open screens, by type.
    private static readonly Dictionary<Type, Func<object>> Samples = new()
    {
        [typeof(string)] = () => "A thimble for your thoughts",
        [typeof(IEnumerable<string>)] = () => new[] { "Bring your own tea.", "Be back by supper." },
        [typeof(Msg.ITEMTYPE)] = () => Msg.ITEMTYPE.Money,
        [typeof(GameMode)] = () => GameMode.Kill,
        [typeof(GameMode[])] = () => new[] { GameMode.Kill, GameMode.Flag },
        [typeof(BattlePlayer)] = () => GameStuff.HostPlayer!,
        [typeof(RankBoard)] = () => RankBoard.All[0],
        [typeof(Rectangle)] = () => UISystem.Instance.SceneNode.Rectangle!,
        [typeof(BattleEvalData)] = SampleResult.Make,
        [typeof(PlayerRankSeasonInfo)] = () => SelfPlayerInfo.Instance.PlayerInfo.SeasonInfos[0],
        [typeof(IReadOnlyList<NoticeData>)] = () => new NoticeData[]
        {
            new(1, "Welcome to Thimbledown", "The kettle is on. <a href=\"https://example.org\">Read more</a>", "New", 0),
            new(2, "Who took the marble?", "It was on the windowsill until Tuesday.", "Lost", 1),
        },
        [typeof(IEnumerable<AwardConsumeHandler.AppendAward>)] = () => SampleAwards(),
        [typeof(EmailData)] = () => EmailDataMgr.Instance.GetEmailList(eEmailType.System)[0],
        [typeof(Msg.CSNtfInviteJoinTeam)] = () => new Msg.CSNtfInviteJoinTeam { Id = "Crumb", TeamId = 1234, Mode = Msg.PVPMODE.Pve },
        [typeof(MallGiftData)] = () => ShopMgr.Instance.GetGiftData(10)!,
        [typeof(MallGiftDataBase)] = () => ShopMgr.Instance.GetGiftData(31)!,
        [typeof(Msg.ChargeData)] = () => ShopMgr.GetChargeDatas()[0],
        [typeof(Gains)] = () => SampleGains(),
        [typeof(AchievementData)] = () => AchievementMgr.Instance.AllGroupDatas[0].Items[0],
        [typeof(BPLevelUp)] = () => new BPLevelUp(5, 6),
        [typeof(Msg.BattleStageGoodsData)] = () => Tables.PassportGoods.Datas[0],
        [typeof(uint)] = () => Tables.Roles.Datas[0].Id,
        [typeof(Msg.ExperienceCardData)] = () => Tables.ExperienceCards.Datas[^1],
        [typeof(IReadOnlyList<Msg.Award>)] = () => new[] { new Msg.Award { Type = Msg.ITEMTYPE.ActivityProp, Para = { 1, 3 } } },
        [typeof(Msg.CSDTPvpPlayerStat)] = () => SampleResult.Make().Teams.Last().PlayerStat[0],
        [typeof(PlayerInfo)] = () => PlayerInfoManager.Instance.GetPlayerInfo("Pip"),
        [typeof(MomentsDataCell)] = () => MomentsMgr.Instance.HotStates.States[0],
        [typeof(CorpsShopItemInfo)] = () => CorpsManager.Instance.ShopItems[0],
        [typeof(RunePage)] = () => RuneDataMgr.Instance.RunePages[0],
        [typeof(RoleData)] = () => RoleDataMgr.Instance.GetAllRoleDatas(Msg.ROLETYPE.Null, bNot: true)[0],
    };

    // How to open screens that need more than arguments.
    private static readonly Dictionary<Type, Action> SpecialCases = new()
    {
        [typeof(UIInit)] = () => UIInit.ShowPopup().ShowSplash(Texture.Decode(Package.ReadBytes("art/Lobby/sign")!, "sign")!, showTime: 3),
        [typeof(UIModeDesc)] = () => UIModeDesc.Show([GameMode.Kill, GameMode.Flag], GameStuff.HostCamp),
        [typeof(UIMapVote)] = () =>
        {
            SampleLobby.StartVote();
            UIMapVote.Open();
        },
        [typeof(UIPopupActPage)] = () =>
        {
            SampleLobby.SavePictures();
            UIPopupActPage.ShowPopup().RI.SetCDNRes(GlobalConfig.Instance.ActPages[0].CdnRes);
        },
        [typeof(UIPopupButtonMenu)] = () => UIPopupButtonMenu.Show(default, ("Talk", null), ("Invite", null), ("Ignore", null)),
    };

    private SampleBattle? _battle;
    private bool _isOpen;

    // The battle screen is part of a battle with graphics, which replaces the sample battle.
    private Fighting? _fighting;

    public static IEnumerable<string> Screens =>
        TypeFactory.GetTypes(typeof(Component)).Where(type => type.IsAssignableTo(typeof(IUIMenu))).Select(type => type.Name);

    /// <summary>Returns false if there is no such screen.</summary>
    public static bool Open(string screen)
    {
        if (!Screens.Contains(screen))
            return false;
        var node = SceneNode.Find("Gallery");
        var gallery = node ? node.Get<Gallery>()! : new SceneNode("Gallery").Add<Gallery>();
        gallery.CloseAll();
        if (screen == nameof(UIBattle))
        {
            gallery.EndSample();
            gallery._fighting = Showcase.Open<Fighting>();
            return true;
        }
        gallery.Begin(isOpen: screen != nameof(UIBattleStartCountdown));
        Show(TypeFactory.GetTypeByName(screen)!);
        return true;
    }

    private static Gains SampleGains()
    {
        var draws = Tables.CommonCfgInfo.LotteryAwards.Take(10)
            .Select(prize => new Msg.CSDTLotteryAward { Index = prize.Index, Awards = { prize.Awards } });
        var reply = new Msg.CSRspLottery { LotteryAwards = { draws } };
        return new(reply,
            [.. reply.LotteryAwards.SelectMany(draw => draw.Awards).Select(award => new AwardConsumeHandler.AppendAward(award, 0))]);
    }

    protected override void OnCreate()
    {
        GameObjectPoolMgr.CreateInstance();
        Begin(isOpen: true);
        SceneNode.Add<SampleLobby>();
    }

    protected override void OnDestroy()
    {
        CloseAll();
        EndSample();
    }

    private void CloseAll()
    {
        if (_fighting)
            DestroyNow(_fighting.SceneNode);
        _fighting = null;
        UIMenuManager.CloseAll();
    }

    private void EndSample()
    {
        _battle?.End();
        _battle = null;
    }

    /// <param name="isOpen">False to stay in the phase before the spawn areas open.</param>
    private void Begin(bool isOpen)
    {
        if (_battle != null && _isOpen == isOpen)
            return;
        EndSample();
        (_battle, _isOpen) = (new(isOpen: isOpen), isOpen);
        GameStuff.GameContext!.Options.RoleChooseType = RoleChooseType.ChooseAtHome;
    }

    /// <summary>Calls the screen's own method for opening it, if it has one.</summary>
    private static void Show(Type screen)
    {
        if (ResourceConfigAttribute.GetResouceKey(screen)!.StartsWith("UI/Hall/", StringComparison.Ordinal))
            UIHallBg.CreateInstance();
        if (RoomKind.All.LastOrDefault(kind => IsRoomOf(kind, screen)) is { } room)
            SampleLobby.EnterRoom(room.Mode);
        if (SpecialCases.TryGetValue(screen, out var open))
        {
            open();
            return;
        }
        var show = screen.GetMethods(Static | BindingFlags.DeclaredOnly).FirstOrDefault(Opens)
            ?? screen.GetMethod("ShowPopup", Static | BindingFlags.FlattenHierarchy)!;
        show.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [.. show.GetParameters().Select(Sample)], null);
    }

    // The name of a room's screen is only known from the type argument of its state.
    private static bool IsRoomOf(RoomKind kind, Type screen) =>
        typeof(RoomKind).Assembly.GetType($"{typeof(RoomKind).Namespace}.{kind.State}")!.BaseType!.GenericTypeArguments.Contains(screen);

    private static bool Opens(MethodInfo method) =>
        OpenerPrefixes.Any(word => method.Name.StartsWith(word, StringComparison.Ordinal))
        && !method.GetParameters().Any(parameter => parameter.ParameterType.IsByRefLike);

    private static object? Sample(ParameterInfo parameter) => parameter switch
    {
        { HasDefaultValue: true } => parameter.DefaultValue,
        { Name: "chestId" } => Tables.CommonCfgInfo.CrystalBoxId,
        _ when Samples.TryGetValue(parameter.ParameterType, out var sample) => sample(),
        { ParameterType: { IsValueType: true } type } => Activator.CreateInstance(type),
        _ => null,
    };

    private static AwardConsumeHandler.AppendAward[] SampleAwards() =>
    [
        new(new() { Type = Msg.ITEMTYPE.Money, Para = { 250 } }, 1200),
        new(new() { Type = Msg.ITEMTYPE.Crystal, Para = { 3, 4 } }, 2),
        new(new() { Type = Msg.ITEMTYPE.Role, Para = { 12 } }, 0),
        new(new() { Type = Msg.ITEMTYPE.Expression, Para = { 2 } }, 0),
    ];
}
