namespace Skirmish.Client.Tests.Scenarios;

/// <summary>The introductions and final scenes of battles.</summary>
public sealed class ModeShowTests : SceneTest
{
    public ModeShowTests() => GameObjectPoolMgr.CreateInstance();

    [Theory]
    [InlineData(1002)]
    [InlineData(1003)]
    [InlineData(1004)]
    [InlineData(1005)]
    [InlineData(1015)]
    public void A_battle_begins_with_an_introduction_and_ends_with_its_result(uint map)
    {
        PlayIntroduction(map);
        Until(() => GameStuff.HostEntity != null);
        Win();
        Until(() => UIBattleEndWin.HasInstance);
    }

    [Theory]
    [InlineData(1001)]
    [InlineData(1008)]
    [InlineData(1010)]
    [InlineData(1014)]
    public void All_players_are_visible_after_an_overview_of_the_map(uint map)
    {
        PlayIntroduction(map);
        Assert.All(GameStuff.GameContext!.PlayerMgr.PlayerList, player => Assert.True(player.RoleEntity!.Performer!.RootNode.Active));
    }

    [Fact]
    public void Eliminated_players_see_their_rank_and_can_leave()
    {
        var battle = LocalBattle.Open(5, 1301);
        Until(() => battle.Running && GameStuff.HostEntity != null);
        var firstBattle = GameStuff.GameContext;
        GameStuff.HostPlayer!.RoleEntity!.Unit!.GoDie(DeathReason.Hp, null);
        Until(() => UIBattlePlayerFinish.HasInstance);
        Assert.Equal(("20", 19), (UIBattlePlayerFinish.Instance.RankTxt.Text, ((SurvivalModeContext)firstBattle!).LeftPlayerCnt));

        UIBattlePlayerFinish.Instance.ContinueNode.Get<Button>()!.Click.Raise(Pointers.Mouse);
        Until(() => battle.Running && GameStuff.GameContext is { } next && next != firstBattle);
    }

    [Fact]
    public void The_camera_moves_along_the_whole_lane()
    {
        Vector2[] lane = [new(0, 0), new(2, 0), new(2, 0), new(2, 3)];
        var points = new List<Vector2>();
        foreach (var point in GssCtrlDota.GetPosByTime(lane, 15))
        {
            points.Add(point);
            Frames(1);
        }

        Assert.Equal((lane[0], lane[^1]), (points[0], points[^1]));
        Assert.All(points, point => Assert.True(point.X == 2 || point.Y == 0));
        Assert.Equal(5 / 15f * 30 + 1, points.Count, 1f);
        Assert.Empty(GssCtrlDota.GetPosByTime([], 15));
    }

    public override void Dispose()
    {
        if (GameWorld.HasInstance)
            GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }

    private void PlayIntroduction(uint map)
    {
        var battle = LocalBattle.Open(5, map);
        Until(() => UIBattle.HasInstance && !UIBattle.IsVisable);
        Assert.False(GameStuff.GameContext!.Started);

        Until(() => battle.Running);
        Frames(30);
        Assert.True(UIBattle.IsVisable && UIBattle.Instance.Enabled && UIBattle.Instance.CtrlItemRoot.Active);
        var home = SceneUtility.LogicToScenePos(GameStuff.GameContext.Map.GetBornPointCenter(GameStuff.HostCamp)).Flat;
        Assert.InRange(Vector2.Distance(GameWorld.Instance.GameCamera.SceneNode.Position.Flat, home), 0, 7);
    }

    private static void Win()
    {
        if (GameStuff.GameContext is CtrlAreaModeContext { CtrlArea: { } area })
            area.CampInfos[GameStuff.HostCamp - 1].OccupyRatio = FixedMath.One;
        else if (GameStuff.GameContext is IBaseInfoMonitor bases)
            bases.GetCampBaseEntity(3 - GameStuff.HostCamp)!.Unit!.GoDie(DeathReason.Hp, null);
        else
            ((IScoreMonitor)GameStuff.GameContext!).ChangeCampScore(3, GameStuff.HostEntity!);
    }
}
