using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>The tutorial of a new player.</summary>
public sealed class GuideTests : ServerTest
{
    private const double ProgressTimeout = 60;

    private TutorialPlayer _newcomer = new(new KeyboardAndMouseInput());

    protected override bool HasTutorial => true;

    private static Client.Guide? Current => GuideManager.CurrentGuide;

    private static IEnumerable<uint> Lessons =>
        GuideResList.Instance.ResIds.Where(static id => !ResMetaManager<GuideRes>.Instance.GetRes(id)!.IsHint);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Following_the_instructions_completes_every_lesson(bool touches)
    {
        _newcomer = new(touches ? new TouchInput() : new KeyboardAndMouseInput());
        EnterHall("Wick");
        foreach (var lesson in Lessons)
        {
            Until(() => Current?.Id == lesson);
            Follow(lesson);
            Assert.True(GuideManager.Instance.CheckGuideFinish(lesson));
        }

        // The last lesson ends on the screen with the fighters, and the player can buy one.
        Assert.True(HallRoleInfoState.IsInstanceActive);
        Assert.Contains(Tables.Roles.Datas, role => !RoleDataMgr.Instance.HasRole(role.Id)
            && AwardConsumeHandler.CheckCanConsume(role.Consumes, showTips: false));
        HallState.GoBack();
        AssertNoGuide();
    }

    [Fact]
    public void The_tutorial_can_be_skipped()
    {
        EnterHall("Wick");
        var money = SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money);
        Until(() => Current != null && UIGuideRoot.HasInstance);
        Frames(2);
        var (button, window) = (new Vector3[4], new Vector3[4]);
        UIGuideRoot.Instance.SkipBtn.SceneNode.Rectangle!.GetWorldCorners(button);
        UIGuideRoot.Instance.SceneNode.Rectangle!.GetWorldCorners(window);
        Assert.True(button.Max(corner => corner.X) < window.Max(corner => corner.X), "The button is partly outside the window.");
        Pointers.Click(UIGuideRoot.Instance.SkipBtn.SceneNode);
        AssertNoGuide();

        // The server receives each completed lesson, and rewards it.
        var rewards = Tables.Guides.Datas.Sum(lesson => lesson.Awards.Sum(award => award.Para[0]));
        Until(() => SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Money) == money + rewards);
        var finished = new List<uint>();
        HallConnector.Instance.Login(Msg.LOGINTYPE.LoginNormal, reply => finished.AddRange(reply!.Rsp.Login.Extra.Guids));
        Until(() => finished.Count > 0);
        Assert.Equal(Lessons, finished);
    }

    [Fact]
    public void A_skipped_tutorial_is_offered_to_the_next_account()
    {
        EnterHall("Wick");
        GuideManager.Instance.SkipAll();
        Assert.All(Lessons, lesson => Assert.True(GuideManager.Instance.CheckGuideFinish(lesson)));
        GuideManager.Instance.InitGuide("new user", []);
        Assert.All(Lessons, lesson => Assert.False(GuideManager.Instance.CheckGuideFinish(lesson)));
    }

    [Fact]
    public void The_tutorial_continues_after_a_restart()
    {
        EnterHall("Wick");
        Until(() => Current?.Id == 1);
        GuideManager.Instance.SkipCurrentGuide();
        Until(() => GameStuff.HostPlayer != null || CloseDialog());

        OnlineState.ProcessLogout(platformLogout: false);
        Assert.Null(Current);
        Until(() => Current != null);
        Assert.Equal(2u, Current!.Id);

        // Leaving the tutorial's battle through the menu works, too.
        Until(() => BattleRunState.IsInstanceActive || CloseDialog());
        UIBattle.Instance.OnClickSetting();
        Frames(1);
        Press("Set_Leave");
        Until(() => Current?.Id == 3);
    }

    [Fact]
    public void Hints_appear_once_at_the_right_moment()
    {
        const uint charm = 4;
        EnterHall("Wick");
        GuideManager.Instance.SkipAll();
        Frames(60);
        Assert.Null(Current);

        // The hint waits until the award is closed.
        EveryStepTests.GiveCharm();
        Frames(60);
        Assert.True(UIPopupManager.Instance.HasPopup && Current == null);
        Until(() => ShowMainScreen() && Current?.Id == charm);

        // It also waits for a popup that opens at the same time.
        UIFeedback.ShowPopup();
        Frames(60 * 3);
        Assert.True(Current == null && !GuideManager.Instance.CheckGuideFinish(charm));
        Until(() => ShowMainScreen() && Current?.Id == charm && UIGuideIconTips.HasInstance);
        Assert.False(GuideManager.IsTutorialRunning || UIGuideRoot.Instance.SkipBtn.SceneNode.Active);
        Press("Hall_Fighters");
        Until(() => Current == null);
        Assert.False(UIGuideRoot.HasInstance);

        HallState.GoBack();
        Frames(60 * 25);
        Assert.True(HallMainState.IsInstanceActive && GuideManager.Instance.CheckGuideFinish(charm));
        Assert.Null(Current);
    }

    [Fact]
    public void Invitations_wait_until_the_end_of_a_lesson()
    {
        EnterHall("Wick");
        Until(() => Current?.Id == 1);
        Server.Receive(Envelope.Wrap(new Msg.CSNtfInviteJoinTeam { Id = "fern", TeamId = 7, Mode = Msg.PVPMODE.Normal }));
        Frames(10);
        Assert.False(UIInviteTips.HasInstance);

        GuideManager.Instance.SkipAll();
        Frames(10);
        Assert.True(UIInviteTips.HasInstance);
    }

    [Fact]
    public void Only_the_highlighted_button_and_popups_can_be_clicked()
    {
        EnterHall("Wick");
        for (var lesson = 1u; lesson < 3; lesson++)
        {
            Until(() => Current?.Id == lesson);
            GuideManager.Instance.SkipCurrentGuide();
        }

        // A second click on the last message must not start anything.
        Until(() => Current?.Id == 3 && UIHallMain.IsVisable);
        Frames(5);
        Tap("Hall_Play");
        Until(() => UIHighlightArea.HasInstance);
        Assert.False(SelfPlayerInfo.Instance.MatchingInfo.IsMathcing);

        UIPopupDialog.Open1(null, "Good evening", Texts.Get("Ok"));
        Frames(30);
        Assert.False(UIGuideTips.Instance.SceneNode.Active);
        Tap("Ok");
        Assert.False(UIPopupDialog.IsVisable);
        Tap("Hall_Shop");
        Assert.True(HallMainState.IsInstanceActive);
        Tap("Hall_Fighters");
        Assert.True(HallRoleInfoState.IsInstanceActive);
    }

    [Fact]
    public void Hints_explain_how_to_revive_fallen_players()
    {
        const uint reviveHint = 8, defenseMap = 1013;
        EnterHall("Wick");
        GuideManager.Instance.SkipAll();
        OnlineState.Instance!.Fsm.EnterState(BattleState.Name, GameCreateInfo.CreateSinglePlayer(1, defenseMap, 4, 4, forceRoleId: 11));
        Until(() => GameStuff.HostRoleEntity?.Unit is { IsAlive: true } && Current?.Id == reviveHint);

        Kill(GameStuff.HostPlayer!);
        Until(() => Current == null);
        Assert.False(UIGuideIconTips.HasInstance);

        GameStuff.HostPlayer!.Revive();
        Until(() =>
        {
            Kill(GameStuff.GameContext!.PlayerMgr.PlayerList.First(player => player != GameStuff.HostPlayer));
            return UIGuideIconTips.HasInstance;
        });
        Assert.Equal(Texts.Get("Guide_Sleeper"), UIGuideIconTips.Instance.Msg.Text);
    }

    [Fact]
    public void Spectators_get_no_hints()
    {
        EnterHall("Wick");
        GuideManager.Instance.SkipAll();
        var replay = GameCreateInfo.CreateSinglePlayer(1, mapId: 1013, 4, 4, forceRoleId: 11);
        replay.IsReplay = true;
        OnlineState.Instance!.Fsm.EnterState(BattleState.Name, replay);
        Until(() => GameStuff.HostRoleEntity?.Unit is { IsAlive: true });
        Frames(60);
        Assert.Null(Current);
    }

    // Clicks like a player: the tutorial may block the click. Then waits, so that the next click does not count as a double click.
    private static void Tap(string text)
    {
        var label = SceneNode.Roots.SelectMany(root => root.GetAllBelow<Label>()).First(label => label.Text == Texts.Get(text));
        Pointers.Press(Canvas.PixelOf(label.SceneNode));
        Pointers.Release(Canvas.PixelOf(label.SceneNode));
        Frames(12);
    }

    private static void Kill(BattlePlayer player) => player.RoleEntity?.Unit?.ReduceHp(long.MaxValue, canDeath: true, causer: null);

    private static bool ShowMainScreen()
    {
        HallState.ClosePopups();
        HiddenUntilBattles.ShowAll(UIHallMain.Instance.SceneNode, battles: 9);
        return true;
    }

    // Closes the dialog if there is one. Always returns false, to be used in conditions of <c>Until</c>.
    private static bool CloseDialog()
    {
        if (UIPortraitDialog.HasInstance)
            Pointers.Click(UIPortraitDialog.Instance.BgMask.SceneNode);
        return false;
    }

    private static void AssertNoGuide()
    {
        Frames(5);
        Assert.Null(Current);
        Assert.True(HallMainState.IsInstanceActive && UIHallMain.IsVisable);
        Assert.False(UIGuideRoot.HasInstance || UIGuideTips.HasInstance || UIPortraitDialog.HasInstance || GameWorld.HasInstance);
        Press("Hall_Fighters");
        Assert.True(HallRoleInfoState.IsInstanceActive);
    }

    /// <summary>Plays a lesson to its end. Fails if there is no progress for a minute.</summary>
    private void Follow(uint lesson)
    {
        var lastProgress = Clock.RealTime;
        while (Current?.Id == lesson)
        {
            if (_newcomer.Follow(Current))
                lastProgress = Clock.RealTime;
            Assert.True(
                Clock.RealTime - lastProgress < ProgressTimeout,
                $"Lesson {lesson} hangs at {string.Join(", ", Current.Waiting.Select(step => step.GetType().Name))}");
            SkipResultBanner();
            Frames(1);
        }
        _newcomer.ReleaseAll();
    }
}
