using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>All types of tutorial steps, including those that no tutorial uses yet.</summary>
public sealed class EveryStepTests : ServerTest
{
    private const int Longest = 400;
    private const uint Peg = 901, Beetle = 101, Mending = 1102;

    private readonly Client.Guide _guide = new(new());
    private readonly HashSet<Type> _taken = [typeof(GcWitnessMeta), .. StepTests.Flow];

    private static Entity Hero => GameStuff.HostEntity!;

    [Fact]
    public void Each_step_works()
    {
        EnterHall("Wick");
        TakeThoseOfTheHall();
        TakeThoseOfBattles();
        TakeThoseOfEntities();
        TakeThoseOfTheCamera();
        TakeThoseThatWait();
        TakeThoseOfTheBattleScreen();
        Until(() => HallMainState.IsInstanceActive || (PressOn() && HallMainState.IsInstanceActive));

        foreach (var lesson in GuideResList.Instance.ResIds)
            NoteAll(ResMetaManager<GuideRes>.Instance.GetRes(lesson)!.Clip);
        Assert.Empty(TypeFactory.GetTypes(typeof(GuideClipMeta)).Except(_taken).Select(type => type.Name));
    }

    [Fact]
    public void Conditions_check_the_players_data()
    {
        EnterHall("Wick");
        (ConditionMeta Asked, bool Holds)[] all =
        [
            (new CondRoleStateMeta { RoleId = 11 }, true),
            (new CondRoleStateMeta { RoleId = 25 }, false),
            (new CondPlayerAttrValueMeta { Attr = PlayerAttrType.Money, Opt = ComparisonOperator.GreaterEqual, Val = 1 }, true),
            (new CondCanRoleLevelUpMeta { RoleId = 11 }, false),
            (new CondCrystalStateMeta(), true),
            (new CondCrystalStateMeta { Mask = CrystalStateMask.HasCrystal }, false),
            (new CondTaskStateMeta { Flag = CheckFlag.Unfinish }, true),
            (new CondTaskStateMeta { Flag = CheckFlag.Got }, false),
            (new CondActivityStateMeta { GroupId = 99, Flag = CheckFlag.NotExist }, true),
            (new CondFindGoMeta { GoPath = "UIHallMain/QuickStart" }, true),
            (new CondGameStateMeta { StateName = HallMainState.Name }, true),
            (new CondGameStateMeta { StateName = BattleRunState.Name }, false),
            (new CondAllMeta(), true),
            (new CondAnyMeta(), false),
        ];
        Assert.Equal(all, all.Select(condition => (condition.Asked, Client.Condition.DoCheck(StepTests.Condition(condition.Asked)))));
        Assert.Empty(TypeFactory.GetTypes(typeof(ConditionMeta)).Except(all.Select(condition => condition.Asked.GetType())));
    }

    private void TakeThoseOfTheHall()
    {
        var play = Utility.FindGoByPath("UIHallMain/QuickStart")!;
        Take(new GcUIBlinkMeta { GoPath = "UIHallMain/QuickStart", Duration = 0.2f });
        Take(new GcUIResAddMeta { Id = 1, GoPath = "UIHallMain/QuickStart", Path = GcWaitSkillBtnClickMeta.Effect, Offset = new(5, 0, 0) });
        Assert.True(play.Children[^1].Position.X > play.Position.X);
        Take(new GcArtResRemoveMeta { Id = 1 });

        Take(new GcIconTipsShowMeta { Content = "Guide_Home", Left = true });
        Assert.Equal(Texts.Get("Guide_Home"), UIGuideIconTips.Instance.Msg.Text);
        Take(new GcIconTipsHideMeta());
        Assert.False(UIGuideIconTips.HasInstance);

        Take(new GcUIHighlightAreaCtrlMeta { Visable = true, InputGoPath = "UIHallMain/QuickStart", HlGoPath = ["UIHallMain/QuickStart"] });
        Frames(1);
        Assert.Single(UIHighlightArea.Instance.Shade.Holes);
        Take(new GcUIHighlightAreaCtrlMeta());
        Take(new GcUIInputCtrlMeta());
        Take(new GcWaitScreenClickMeta(), Tap);
        Take(new GcShowGotRoleMeta { RoleId = 12 }, UIPopupAward.DestroyInstance);
        Take(new GcHandleRedPointMeta { RedPointName = "Bell" });
        Take(new GcWaitCrystalCanCarryMeta(), GiveCharm);

        var bag = new GcInvokeMethodParam { Type = TypeEnum.String, Val = HallBagState.Name };
        Take(new GcInvokeMethodMeta { NodePath = "UIHallMain", Com = nameof(UIHallMain), Method = "Go", Params = [bag] });
        Assert.True(HallBagState.IsInstanceActive);
        var view = SceneNode.Roots.SelectMany(root => root.GetAllBelow<ScrollView>()).First();
        Take(new GcScrollRectLockMeta { NodePath = view.SceneNode.ObjectName, X = true });
        Assert.Equal((true, false), (view.Horizontal, view.Vertical));
        Take(new GcSetScrollRectPosMeta { NodePath = view.SceneNode.ObjectName, Pos = new(0, 7) });
        Assert.Equal(7, view.Content!.AnchoredPosition.Y);
    }

    private void TakeThoseOfBattles()
    {
        Take(new GcLoadBattleMeta { Id = 20001, Pause = true });
        Take(new GcRoleChooseMeta { RoleId = 11 });
        Take(new GcGameResumeMeta());
        Take(new GcWaitLeaveHallMeta());
        Take(new GcWaitEnterBattleMeta());
        Take(new GcWaitPlayerBornMeta());
        Take(new GcGamePauseMeta());
        Assert.True(GameWorld.Instance.Paused);
        Take(new GcGameResumeMeta());
        Assert.False(GameWorld.Instance.Paused);

        Take(new GcAddPlayerMeta { Players = [new() { Camp = 1, RoleId = 12, BuffId = Mending }, new() { Camp = 1, RoleId = 13 }] });
        Assert.Equal(["Wick", "Brawler", "Spark"], GameStuff.GameContext!.PlayerMgr.PlayerList.Select(player => player.UserName));
        Take(new GcSetBornPointGroupMeta());
        Take(new GcSpawnerCtrlMeta { SpawnId = 1, Enable = true });
        Take(new GcReportEventMeta { EventId = 12 });
    }

    private void TakeThoseOfEntities()
    {
        Take(new GcCreateEntityMeta { ResId = Beetle, CampId = 1, Pos = At(8, 6), MapEntId = 1 });
        Take(new GcWaitEntityCreateMeta { MapEntId = 1 });
        Take(new GcRandomCreateEntityMeta { ResId = Peg, CampId = 2, Pos = At(10, 4), AreaSize = At(4, 2), Cnt = 3, MapEntId = 2 });
        Assert.All(Listed(2), peg => Assert.True(new Rect(11.9f, 4.9f, 2.2f, 1.2f).Contains(peg.Transform2D.Pos.ToVector2())));
        Assert.Equal(3, Listed(2).Length);

        Take(new GcAiCtrlMeta { MapEntId = 1 });
        Take(new GcEntityMoveMeta { MapEntId = 1, Mode = MoveMode.Position, VecParam = At(6, 9), WaitFinish = true });
        Assert.Equal(0, Listed(1)[0].Transform2D.Pos.Distance(At(6, 9)) / FixedMath.One);
        Take(new GcEntityComCtrlMeta { MapEntId = 1, ComType = nameof(ComMovement) });
        Assert.False(Listed(1)[0].GetComponent(nameof(ComMovement))!.Enabled);
        Take(new GcEntityBlinkMeta { EntId = 1 });

        Take(new GcBuffAddMeta { BuffId = Mending });
        Take(new GcWaitBuffMeta { BuffId = Mending });
        Take(new GcBuffRemoveMeta { BuffId = Mending });
        Take(new GcWaitBuffMeta { BuffId = Mending, Active = false });

        Take(new GcSetSkillStateMeta { StoreCnt = 1 });
        Take(new GcWaitSkillValidMeta());
        Take(new GcCastSkillMeta { TargetEntId = 2 });
        Assert.NotEqual(SkillState.Ready, Hero.Skill!.GetSkillBySlot(0)!.State);
        Take(new GcDestroyEntityMeta { MapEntId = 2 });
        Take(new GcWaitEntityDestroyMeta { MapEntIds = [2] });
    }

    private void TakeThoseOfTheCamera()
    {
        Take(new GcSetCameraRectMeta { Valid = true, Max = new(40, 20) });
        Assert.Equal(40, BattleCamera.Instance!.LimitRect!.Value.width);
        Take(new GcSetCameraRectMeta());
        Take(new GcCameraLockPosMeta { Pos = new(10, 6), SmoothTime = 0 });
        Frames(3);
        Assert.Equal(10, BattleCamera.Instance.SceneNode.Position.X, 0.1f);
        Take(new GcCameraMoveMeta { Pos = new(12, 6) });
        Take(new GcCameraLockEntityMeta { MapEntIds = [0, 1] });
        Take(new GcCameraUnlockMeta());
    }

    private void TakeThoseThatWait()
    {
        Take(new GcCreateEntityMeta { ResId = Peg, CampId = 2, Pos = Hero.Transform2D.Pos + At(2, 0), MapEntId = 3 });
        Take(new GcWaitBeAttackMeta { MapEntId = 3 }, () => Listed(3)[0].Unit!.LastBeAttackFrame = GameStuff.FrameSynchr!.CurrentFrame);
        Take(new GcWaitHpMeta { EntId = 3, Smaller = false });
        Take(new GcLoopWaitHpMeta { EntId = 3, Smaller = false, Clips = Steps.Named("a") });
        Take(new GcCheckHpMeta { EntId = 3, True = Steps.Named("a") });
        Take(new GcWaitPlayerMoveMeta(), () => Keyboard.Press(Key.D));
        Take(new GcWaitPlayerToPos2Meta { Pos = 6 * FixedMath.One });
        Keyboard.Release(Key.D);
        Take(new GcWaitPlayerEnterCtrlAreaMeta());
        Take(new GcWaitEntityToBushMeta { MapEntId = 9 });
    }

    private void TakeThoseOfTheBattleScreen()
    {
        Take(new GcBattleUIHideMeta());
        Assert.False(UIBattle.IsVisable);
        Take(new GcBattleUIShowMeta());
        Assert.True(UIBattle.IsVisable);
        Take(new GcBubbleTextShowMeta { Content = "Guide_Home", ShowTime = 5 });
        Take(new GcBubbleTextHideMeta());
        Take(new GcPathShowMeta { EndPos = At(10, 6) });
        Frames(2);
        Take(new GcPathHideMeta { Id = 1 });
        Take(new GcScreenIndicatorMeta());
        Take(new GcArtResAddMeta { Id = 2, Path = GcWaitSkillBtnClickMeta.Effect, Pos = new(10, 6) });
        Take(new GcArtResRemoveMeta { Id = 2 });
        Take(new GcAttackGuideDialogMeta(), static () =>
        {
            if (UIGuideAttackDialog.HasInstance && UIGuideAttackDialog.Instance.ContinueBtn.SceneNode.Active)
                Pointers.Click(UIGuideAttackDialog.Instance.ContinueBtn.SceneNode);
        });
        Assert.False(GameWorld.Instance.Paused);
        ((IScoreMonitor)GameStuff.GameContext!).ChangeCampScore(1, Hero);
        GameStuff.GameContext.SendFinishSignal();
        Take(new GcLoopWaitBattleWinMeta { Clips = Steps.Named("a") });
        Take(new GcCheckBattleResultMeta());
    }

    internal static void GiveCharm()
    {
        var gift = new Msg.CSRspReportGuid { Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 1 } } } };
        Server.Receive(Envelope.Put(gift));
    }

    private static void Tap()
    {
        if (Pointers.Mouse.IsDown)
            Pointers.Release(Display.Size / 2);
        else
            Pointers.Press(Display.Size / 2);
    }

    private static Vector2d At(int x, int y) => new(x * FixedMath.One, y * FixedMath.One);

    private static Entity[] Listed(uint id) => GuideTarget.Listed(id);

    /// <param name="meanwhile">Called in each frame until the step is finished. Simulates the player.</param>
    private void Take(GuideClipMeta step, Action? meanwhile = null)
    {
        _taken.Add(step.GetType());
        var clip = GuideClip.Create(_guide, Steps.Of(step))!;
        clip.Start();
        for (var i = 0; i < Longest && clip.State == GuideClipState.Running; i++)
        {
            meanwhile?.Invoke();
            Frames(1);
            clip.Update();
        }
        Assert.Equal((step.GetType(), GuideClipState.Stop), (step.GetType(), clip.State));
    }

    private void NoteAll(GuideClipRes clip)
    {
        _taken.Add(clip.Settings!.GetType());
        foreach (var inner in clip.Settings.Branches.SelectMany(static clips => clips))
            NoteAll(inner);
    }
}
