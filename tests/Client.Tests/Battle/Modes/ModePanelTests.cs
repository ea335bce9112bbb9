using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Modes;

/// <summary>The score panels of the modes.</summary>
public sealed partial class ModePanelTests : SceneTest
{
    private readonly SceneNode _screen = new("Screen");
    private SampleBattle? _battle;

    public ModePanelTests()
    {
        GameObjectPoolMgr.CreateInstance();
        _screen.Add<Canvas>();
    }

    private BattlePlayer Enemy => _battle!.Players.First(player => player.CampId != GameStuff.HostCamp);

    [Fact]
    public void The_score_of_the_own_team_comes_first()
    {
        Begin(1003);
        ((IScoreMonitor)GameStuff.GameContext!).ChangeCampScore(2, Enemy.RoleEntity!);
        UIFootballModeInfo.CreateInstance(_screen);
        Frames(1);
        Assert.Equal(("0", 0, "2", 2), Shown());

        GameStuff.HostCamp = Enemy.CampId;
        Frames(1);
        Assert.Equal(("2", 2, "0", 0), Shown());

        static (string, int, string, int) Shown()
        {
            var panel = UIFootballModeInfo.Instance;
            return (panel.Scores[0].Text, Count(panel.selfBalls), panel.Scores[1].Text, Count(panel.enemyBalls));
        }

        static int Count(SceneNode[] balls) => balls.Count(ball => ball.ActiveSelf);
    }

    [Fact]
    public void Bases_show_their_health_until_they_are_destroyed()
    {
        Begin(1015);
        var enemyBase = ((IBaseInfoMonitor)GameStuff.GameContext!).GetCampBaseEntity(3 - GameStuff.HostCamp)!.Unit!;
        enemyBase.ReduceHp(enemyBase.HpAttr.MaxValue - 1_234_900_000, false, null);
        UIDotaModeInfo.CreateInstance(_screen);
        Frames(1);
        var panel = UIDotaModeInfo.Instance;
        Assert.Equal(("50000", 1, "12349"), (panel.Camp1Text.Text, panel.Camp1Slider.FillAmount, panel.Camp2Text.Text));
        Assert.Equal(0.24698f, panel.Camp2Slider.FillAmount, 4);

        enemyBase.GoDie(DeathReason.Hp, null);
        Frames(1);
        Assert.Equal(("", 0), (panel.Camp2Text.Text, panel.Camp2Slider.FillAmount));
    }

    [Fact]
    public void The_default_panel_shows_the_total_score_of_each_team()
    {
        Begin(1001);
        foreach (var player in _battle!.Players)
            player.Score = player == Enemy ? 4_345_678 : player.CampId == Enemy.CampId ? 4_000_000 : 0;
        var enemies = _battle.Players.Count(player => player.CampId == Enemy.CampId);
        Assert.Equal(typeof(UIMeleeModeInfo), GameModeAttribute.Find<ModeUIAttribute>(GameMode.Max));

        UIMeleeModeInfo.CreateInstance(_screen);
        Frames(1);
        Assert.Equal(["0", $"{4 * enemies}"], UIMeleeModeInfo.Instance.ScoreAry.Select(label => label.Text));
    }

    [Fact]
    public void The_ring_of_an_area_takes_the_colour_of_the_team_that_captures_it()
    {
        Begin(1002);
        var area = ((CtrlAreaModeContext)GameStuff.GameContext!).CtrlArea!;
        area.Entity.CampId = GameStuff.HostCamp;
        area.CampInfos[GameStuff.HostCamp - 1].OccupyRatio = 456_700;
        UICtrlAreaInfo.CreateInstance(_screen);
        Frames(1);
        var panel = UICtrlAreaInfo.Instance;
        Assert.Equal(("45%", 1, true, false), (
            panel.Camp1CtrlRatioText.Text, panel.RatioSelf.FillAmount, panel.SelfOccupyNode.ActiveSelf, panel.RatioObj.ActiveSelf));

        foreach (var player in _battle!.Players)
            player.RoleEntity!.Transform2D.Pos = player == Enemy ? area.Entity.Transform2D.Pos : Vector2d.One;
        _battle.Advance(1);
        Frames(1);

        var capturedFraction = FixedMath.FixToFloat(area.CurrentOccupyRatio);
        Assert.InRange(capturedFraction, 0.05f, 0.2f);
        Assert.Equal((capturedFraction, 1 - capturedFraction), (panel.RatioEnemy.FillAmount, panel.RatioSelf.FillAmount));
        Assert.False(panel.EnemyOccupyNode.ActiveSelf);
        var pointer = Vector3.Transform(Vector3.UnitY, panel.RatioObj.LocalRotation);
        Assert.Equal(MathF.Sin(capturedFraction * MathF.Tau), pointer.X, 0.001f);
    }

    /// <summary>Only within one cell of the base, and only while the player's own flag is away.</summary>
    [Theory]
    [InlineData(1_000_000, true, true)]
    [InlineData(1_001_000, true, false)]
    [InlineData(0, false, false)]
    public void A_flag_carrier_at_the_base_is_told_that_the_own_flag_is_missing(int distance, bool isOwnFlagAway, bool isNotified)
    {
        Begin(1004);
        var mode = (FlagModeContext)GameStuff.GameContext!;
        var (host, flagBase) = (GameStuff.HostEntity!, mode.GetFlagBase(GameStuff.HostCamp)!);
        var basePos = flagBase.Entity.Transform2D.Pos;
        mode.GetFlag(Enemy.CampId)!.GetComponent<ComCarryItem>()!.Carry(host);
        flagBase.Flag!.Transform2D.Pos = isOwnFlagAway ? Vector2d.One : basePos;
        host.Transform2D.Pos = basePos + new Vector2d(distance, 0);

        UIFlagModeInfo.CreateInstance(_screen);
        Frames(4 * 30);
        Assert.Equal(isNotified, UIBattleEventTips.HasInstance && UIBattleEventTips.IsVisable);
    }

    public override void Dispose()
    {
        _battle?.End();
        base.Dispose();
    }

    private void Begin(uint map)
    {
        _battle = new(map);
        Frames(1);
    }
}
