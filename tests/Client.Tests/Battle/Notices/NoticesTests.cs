using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Notices;

/// <summary>Notifications in a battle.</summary>
public sealed class NoticesTests : SceneTest
{
    private readonly SampleBattle _battle;
    private readonly SceneNode _screen = new("Screen");
    private UnitHud? _bar;

    public NoticesTests()
    {
        GameObjectPoolMgr.CreateInstance();
        _battle = new();
        _screen.Add<Canvas>();
        Frames(1);
    }

    private BattlePlayer Player => GameStuff.HostPlayer!;
    private BattlePlayer Enemy => _battle.Players.First(player => player.CampId != Player.CampId);

    [Fact]
    public void The_kill_feed_shows_each_line_for_four_seconds_with_the_newest_on_top()
    {
        var feed = Create<UIBattleTips>();
        var lines = feed.Items.Length;
        for (var i = 0; i < lines + 2; i++)
            feed.AddTips(1, $"{i}");
        Assert.Equal(Enumerable.Range(2, lines).Reverse().Select(i => $"{i}"), Shown(feed));

        Frames(60);
        feed.AddTips(Player, Enemy, "late");
        Frames(60 + 2 * lines);
        Assert.Equal(["late"], Shown(feed));
        Frames(60);
        Assert.Empty(Shown(feed));
    }

    [Fact]
    public void Simultaneous_kills_are_announced_one_per_second()
    {
        var killAnnouncements = Create<UIBattleShowKill>();
        killAnnouncements.AddKillData("One", 11, 12, 1, Player.CampId);
        killAnnouncements.AddKillData("Two", 12, 13, 3, Player.CampId);
        killAnnouncements.AddKillData("Mill", 1006, 13, 0, Enemy.CampId);

        var announced = new List<(string, string)>();
        for (var i = 0; i < 3; i++)
        {
            Frames(15);
            announced.Add((killAnnouncements.KillerName.Text, killAnnouncements.Content.Text));
            Frames(16);
        }
        Assert.Equal(
            [("One", Texts.Get("KS_First")), ("Two", Texts.Get("KS_First")), ("Mill", Texts.Get("KS_Normal"))], announced);

        // Another announcement just before the first one disappears is shown for a full second, too.
        Assert.True(killAnnouncements.Root.Active);
        Frames(20);
        killAnnouncements.AddKillData("Three", 12, 13, 1, Player.CampId);
        Frames(25);
        Assert.True(killAnnouncements.Root.Active);
        Frames(40);
        Assert.False(killAnnouncements.Root.Active);
    }

    [Fact]
    public void Announcements_are_stacked_and_move_up()
    {
        UIBattleEventTips.Show(Enemy, "has the cheese", hideTime: 9);
        Frames(1);
        var defaultTop = TopOf<UIBattleEventTips>();
        UIBattleFlyTips.Show("One minute left!", 1);
        Frames(20);
        Assert.Equal(defaultTop, TopOf<UIBattleFlyTips>(), 0.5f);
        Assert.True(TopOf<UIBattleEventTips>() < defaultTop - 30);

        Frames(60);
        Assert.Equal(defaultTop, TopOf<UIBattleEventTips>(), 0.5f);
    }

    [Fact]
    public void Extra_time_ends_with_a_countdown()
    {
        UITimeCounter.CreateInstance(_screen);
        UICountDown.CreateInstance(_screen);
        var overtime = new EndOfOvertime();
        (UITimeCounter.Instance.TimeCounter, UICountDown.Instance.CountDown) = (overtime, overtime);
        Frames(20);
        var label = UITimeCounter.Instance.OverTimeLabel.SceneNode.Rectangle!;
        var countdown = UICountDown.Instance.CountdownText.SceneNode;
        Assert.True(countdown.Active);
        Assert.True(countdown.Rectangle!.AnchoredPosition.Y < label.AnchoredPosition.Y - label.Size.Y);
    }

    [Fact]
    public void Health_and_shield_share_one_bar()
    {
        var unit = Player.RoleEntity!.Unit!;
        var max = unit.HpAttr.MaxValue;
        unit.ReduceHp(max / 2, false, null);
        unit.AddHpShield(new() { Val = max / 3 });
        _bar = UnitHud.Create<UnitHud>(UnitHud.HudRes[0], usePool: false)!;
        _bar.Initialize(unit.Entity);
        _bar.UpdatePresentation();

        Assert.Equal(0.5f / (4 / 3f), _bar.HpRatio.Ratio, 0.01f);
        Assert.Equal(0.625f, _bar.ShieldRatio!.Ratio, 0.01f);
        Assert.Equal(Theme.Own, _bar.HpRatio.Color);
        Assert.True(_bar.NameNode!.ActiveSelf);
    }

    [Fact]
    public void Team_colours_are_the_same_in_the_hud_and_in_the_scene()
    {
        var colors = GameConfig.Instance.CampColor;
        Assert.Equal(
            (Theme.Own, Theme.Friend, Theme.Enemy, Theme.Neutral), (colors.Self, colors.SelfCamp, colors.EnemyCamp, colors.MidCamp));
    }

    [Theory]
    [InlineData(2000, 0, 1, 1241.75f - 640, 0)]
    [InlineData(2000, 0, 1.5f, 1280 - 57.375f - 640, 0)]
    [InlineData(0, -900, 1, 0, -360 + 38.25f)]
    public void Off_screen_markers_are_at_the_edge_in_the_direction_of_their_target(float x, float y, float scale, float atX, float atY)
    {
        var position = UIBattleScreenIndicatorCtrl.ToEdge(new(x, y), new(1280, 720), scale);
        Assert.Equal((atX, atY), (position.X, position.Y));
    }

    [Theory]
    [InlineData(20, 340, 20, 300)]
    [InlineData(-150, 340, -150, 300)]
    [InlineData(20, 290, 20, 290)]
    public void Markers_do_not_overlap_the_score(float x, float y, float atX, float atY) =>
        Assert.Equal(new(atX, atY), UIBattleScreenIndicatorCtrl.MoveOutOf(new(x, y), new(-200, 300, 400, 60)));

    [Fact]
    public void Markers_avoid_a_column_of_buttons_horizontally() =>
        Assert.Equal(new(-560, 20), UIBattleScreenIndicatorCtrl.MoveOutOf(new(-600, 20), new(-640, -150, 80, 300)));

    [Theory]
    [InlineData(600, 20, 600, 60)] // upwards, because the marker is already above the center
    [InlineData(600, -20, 600, -60)]
    [InlineData(600, 90, 600, 90)] // no overlap
    [InlineData(10, 330, 60, 330)] // sideways at the upper edge
    public void Markers_avoid_obstacles_along_the_edge(float x, float y, float atX, float atY) =>
        Assert.Equal(
            new(atX, atY),
            UIBattleScreenIndicatorCtrl.AvoidMarker(
                new(x, y), new(30), y < 300 ? new(570, -30, 60, 60) : new(-30, 300, 60, 60), new(1280, 720)));

    [Fact]
    public void Markers_stay_on_the_screen() => Assert.Equal(
        new(600, 260), UIBattleScreenIndicatorCtrl.AvoidMarker(new(600, 330), new(30), new(570, 290, 60, 60), new(1280, 720)));

    public override void Dispose()
    {
        if (_bar)
            _bar.Unitialize();
        _battle.End();
        base.Dispose();
    }

    private static float TopOf<T>() where T : UIMenu<T> =>
        UIMenu<T>.Instance.SceneNode.GetBelow<AnnouncementLine>()!.SceneNode.Rectangle!.AnchoredPosition.Y;

    private T Create<T>() where T : Component =>
        ResourceManagerExt.LoadAndInstantiate($"Widgets/{typeof(T).Name}", _screen)!.Get<T>()!;

    private static IEnumerable<string> Shown(UIBattleTips feed) =>
        feed.Items.Where(item => item.Group.Alpha > 0).OrderBy(item => item.SceneNode.Index).Select(item => item.Text.Text);

    private sealed class EndOfOvertime : ITimeCounter, ICountDown
    {
        public bool IsOverTime => true;
        public int LeftTimeMs => 5000;
        public int CountDownMs => LeftTimeMs;
    }
}
