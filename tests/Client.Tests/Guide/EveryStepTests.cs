using Skirmish.Client.Tests.Start;
using Skirmish.Transport;

namespace Skirmish.Client.Tests.Guide;

/// <summary>All types of tutorial steps, including those that no tutorial uses yet.</summary>
public sealed class EveryStepTests : ServerTest
{
    private const int MaxFrames = 400;
    private const uint Peg = 901, Beetle = 101, HealingBuff = 1102;

    private readonly Client.Guide _guide = new(new());
    private readonly HashSet<Type> _tested = [typeof(GcRecorderMeta), .. StepTests.Flow];

    private static Entity Fighter => GameStuff.HostEntity!;

    [Fact]
    public void Each_step_works()
    {
        EnterHall("Wick");
        RunLobbySteps();
        RunBattleSteps();
        RunEntitySteps();
        RunCameraSteps();
        RunWaitingSteps();
        RunBattleScreenSteps();
        Until(() => HallMainState.IsInstanceActive || (SkipResultBanner() && HallMainState.IsInstanceActive));

        foreach (var lesson in GuideResList.Instance.ResIds)
            AddTested(ResMetaManager<GuideRes>.Instance.GetRes(lesson)!.Clip);
        Assert.Empty(TypeFactory.GetTypes(typeof(GuideClipMeta)).Except(_tested).Select(type => type.Name));
    }

    [Fact]
    public void Conditions_check_the_players_data()
    {
        EnterHall("Wick");
        (ConditionMeta Settings, bool IsMet)[] conditions =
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
        Assert.Equal(
            conditions,
            conditions.Select(condition => (condition.Settings, Client.Condition.DoCheck(StepTests.Condition(condition.Settings)))));
        Assert.Empty(TypeFactory.GetTypes(typeof(ConditionMeta)).Except(conditions.Select(condition => condition.Settings.GetType())));
    }

    private void RunLobbySteps()
    {
        var play = Utility.FindGoByPath("UIHallMain/QuickStart")!;
        Run(new GcUIBlinkMeta { GoPath = "UIHallMain/QuickStart", Duration = 0.2f });
        Run(new GcUIResAddMeta { Id = 1, GoPath = "UIHallMain/QuickStart", Path = GcWaitSkillBtnClickMeta.Effect, Offset = new(5, 0, 0) });
        Assert.True(play.Children[^1].Position.X > play.Position.X);
        Run(new GcArtResRemoveMeta { Id = 1 });

        Run(new GcIconTipsShowMeta { Content = "Guide_Home", Left = true });
        Assert.Equal(Texts.Get("Guide_Home"), UIGuideIconTips.Instance.Msg.Text);
        Run(new GcIconTipsHideMeta());
        Assert.False(UIGuideIconTips.HasInstance);

        Run(new GcUIHighlightAreaCtrlMeta { Visable = true, InputGoPath = "UIHallMain/QuickStart", HlGoPath = ["UIHallMain/QuickStart"] });
        Frames(1);
        Assert.Single(UIHighlightArea.Instance.Shade.Holes);
        Run(new GcUIHighlightAreaCtrlMeta());
        Run(new GcUIInputCtrlMeta());
        Run(new GcWaitScreenClickMeta(), Tap);
        Run(new GcShowGotRoleMeta { RoleId = 12 }, UIPopupAward.DestroyInstance);
        Run(new GcHandleRedPointMeta { RedPointName = "Bell" });
        Run(new GcWaitCrystalCanCarryMeta(), GiveCharm);

        var bag = new GcInvokeMethodParam { Type = TypeEnum.String, Val = HallBagState.Name };
        Run(new GcInvokeMethodMeta { NodePath = "UIHallMain", Com = nameof(UIHallMain), Method = "Go", Params = [bag] });
        Assert.True(HallBagState.IsInstanceActive);
        var view = SceneNode.Roots.SelectMany(root => root.GetAllBelow<ScrollView>()).First();
        Run(new GcScrollRectLockMeta { NodePath = view.SceneNode.ObjectName, X = true });
        Assert.Equal((true, false), (view.Horizontal, view.Vertical));
        Run(new GcSetScrollRectPosMeta { NodePath = view.SceneNode.ObjectName, Pos = new(0, 7) });
        Assert.Equal(7, view.Content!.AnchoredPosition.Y);
    }

    private void RunBattleSteps()
    {
        Run(new GcLoadBattleMeta { Id = 20001, Pause = true });
        Run(new GcRoleChooseMeta { RoleId = 11 });
        Run(new GcGameResumeMeta());
        Run(new GcWaitLeaveHallMeta());
        Run(new GcWaitEnterBattleMeta());
        Run(new GcWaitPlayerBornMeta());
        Run(new GcGamePauseMeta());
        Assert.True(GameWorld.Instance.Paused);
        Run(new GcGameResumeMeta());
        Assert.False(GameWorld.Instance.Paused);

        Run(new GcAddPlayerMeta { Players = [new() { Camp = 1, RoleId = 12, BuffId = HealingBuff }, new() { Camp = 1, RoleId = 13 }] });
        Assert.Equal(["Wick", "Brawler", "Spark"], GameStuff.GameContext!.PlayerMgr.PlayerList.Select(player => player.UserName));
        Run(new GcSetBornPointGroupMeta());
        Run(new GcSpawnerCtrlMeta { SpawnId = 1, Enable = true });
        Run(new GcReportEventMeta { EventId = 12 });
    }

    private void RunEntitySteps()
    {
        Run(new GcCreateEntityMeta { ResId = Beetle, CampId = 1, Pos = At(8, 6), MapEntId = 1 });
        Run(new GcWaitEntityCreateMeta { MapEntId = 1 });
        Run(new GcRandomCreateEntityMeta { ResId = Peg, CampId = 2, Pos = At(10, 4), AreaSize = At(4, 2), Cnt = 3, MapEntId = 2 });
        Assert.All(GetMapEntities(2), peg => Assert.True(new Rect(11.9f, 4.9f, 2.2f, 1.2f).Contains(peg.Transform2D.Pos.ToVector2())));
        Assert.Equal(3, GetMapEntities(2).Length);

        Run(new GcAiCtrlMeta { MapEntId = 1 });
        Run(new GcEntityMoveMeta { MapEntId = 1, Mode = MoveMode.Position, VecParam = At(6, 9), WaitFinish = true });
        Assert.Equal(0, GetMapEntities(1)[0].Transform2D.Pos.Distance(At(6, 9)) / FixedMath.One);
        Run(new GcEntityComCtrlMeta { MapEntId = 1, ComType = nameof(ComMovement) });
        Assert.False(GetMapEntities(1)[0].GetComponent(nameof(ComMovement))!.Enabled);
        Run(new GcEntityBlinkMeta { EntId = 1 });

        Run(new GcBuffAddMeta { BuffId = HealingBuff });
        Run(new GcWaitBuffMeta { BuffId = HealingBuff });
        Run(new GcBuffRemoveMeta { BuffId = HealingBuff });
        Run(new GcWaitBuffMeta { BuffId = HealingBuff, Active = false });

        Run(new GcSetSkillStateMeta { StoreCnt = 1 });
        Run(new GcWaitSkillValidMeta());
        Run(new GcCastSkillMeta { TargetEntId = 2 });
        Assert.NotEqual(SkillState.Ready, Fighter.Skill!.GetSkillBySlot(0)!.State);
        Run(new GcDestroyEntityMeta { MapEntId = 2 });
        Run(new GcWaitEntityDestroyMeta { MapEntIds = [2] });
    }

    private void RunCameraSteps()
    {
        Run(new GcSetCameraRectMeta { Valid = true, Max = new(40, 20) });
        Assert.Equal(40, BattleCamera.Instance!.LimitRect!.Value.width);
        Run(new GcSetCameraRectMeta());
        Run(new GcCameraLockPosMeta { Pos = new(10, 6), SmoothTime = 0 });
        Frames(3);
        Assert.Equal(10, BattleCamera.Instance.SceneNode.Position.X, 0.1f);
        Run(new GcCameraMoveMeta { Pos = new(12, 6) });
        Run(new GcCameraLockEntityMeta { MapEntIds = [0, 1] });
        Run(new GcCameraUnlockMeta());
    }

    private void RunWaitingSteps()
    {
        Run(new GcCreateEntityMeta { ResId = Peg, CampId = 2, Pos = Fighter.Transform2D.Pos + At(2, 0), MapEntId = 3 });
        Run(
            new GcWaitBeAttackMeta { MapEntId = 3 },
            () => GetMapEntities(3)[0].Unit!.LastBeAttackFrame = GameStuff.FrameSynchr!.CurrentFrame);
        Run(new GcWaitHpMeta { EntId = 3, Smaller = false });
        Run(new GcLoopWaitHpMeta { EntId = 3, Smaller = false, Clips = Steps.Named("a") });
        Run(new GcCheckHpMeta { EntId = 3, True = Steps.Named("a") });
        Run(new GcWaitPlayerMoveMeta(), () => Keyboard.Press(Key.D));
        Run(new GcWaitPlayerToPos2Meta { Pos = 6 * FixedMath.One });
        Keyboard.Release(Key.D);
        Run(new GcWaitPlayerEnterCtrlAreaMeta());
        Run(new GcWaitEntityToBushMeta { MapEntId = 9 });
    }

    private void RunBattleScreenSteps()
    {
        Run(new GcBattleUIHideMeta());
        Assert.False(UIBattle.IsVisable);
        Run(new GcBattleUIShowMeta());
        Assert.True(UIBattle.IsVisable);
        Run(new GcBubbleTextShowMeta { Content = "Guide_Home", ShowTime = 5 });
        Run(new GcBubbleTextHideMeta());
        Run(new GcPathShowMeta { EndPos = At(10, 6) });
        Frames(2);
        Run(new GcPathHideMeta { Id = 1 });
        Run(new GcScreenIndicatorMeta());
        Run(new GcArtResAddMeta { Id = 2, Path = GcWaitSkillBtnClickMeta.Effect, Pos = new(10, 6) });
        Run(new GcArtResRemoveMeta { Id = 2 });
        Run(new GcAttackGuideDialogMeta(), static () =>
        {
            if (UIGuideAttackDialog.HasInstance && UIGuideAttackDialog.Instance.ContinueBtn.SceneNode.Active)
                Pointers.Click(UIGuideAttackDialog.Instance.ContinueBtn.SceneNode);
        });
        Assert.False(GameWorld.Instance.Paused);
        ((IScoreMonitor)GameStuff.GameContext!).ChangeCampScore(1, Fighter);
        GameStuff.GameContext.SendFinishSignal();
        Run(new GcLoopWaitBattleWinMeta { Clips = Steps.Named("a") });
        Run(new GcCheckBattleResultMeta());
    }

    internal static void GiveCharm()
    {
        var reply = new Msg.CSRspReportGuid { Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 1 } } } };
        Server.Receive(Envelope.Put(reply));
    }

    private static void Tap()
    {
        if (Pointers.Mouse.IsDown)
            Pointers.Release(Display.Size / 2);
        else
            Pointers.Press(Display.Size / 2);
    }

    private static Vector2d At(int x, int y) => new(x * FixedMath.One, y * FixedMath.One);

    private static Entity[] GetMapEntities(uint id) => GuideTarget.MapEntities(id);

    /// <param name="eachFrame">Called in each frame until the step is finished. Simulates the player.</param>
    private void Run(GuideClipMeta step, Action? eachFrame = null)
    {
        _tested.Add(step.GetType());
        var clip = GuideClip.Create(_guide, Steps.Of(step))!;
        clip.Start();
        for (var i = 0; i < MaxFrames && clip.State == GuideClipState.Running; i++)
        {
            eachFrame?.Invoke();
            Frames(1);
            clip.Update();
        }
        Assert.Equal((step.GetType(), GuideClipState.Stop), (step.GetType(), clip.State));
    }

    private void AddTested(GuideClipRes clip)
    {
        _tested.Add(clip.Settings!.GetType());
        foreach (var inner in clip.Settings.Branches.SelectMany(static clips => clips))
            AddTested(inner);
    }
}
