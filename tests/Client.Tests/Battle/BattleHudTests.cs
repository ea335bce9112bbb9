/*
 * Plays whole local battles and compares the state of the simulation with what the HUD, the
 * panels, the camera and the minimap show. A test calls Begin, which opens a battle and runs
 * frames until the host has a fighter. It then changes the battle directly or through simulated
 * keys and clicks, lets some frames pass so that the screen can follow, and reads the components
 * found in the scene. Battle, Host and Players read the static GameStuff anew on each use, so they
 * follow a restart of the battle. Dispose unloads the world and empties the pools, because these
 * outlive the test object.
 */
namespace Skirmish.Client.Tests;

/// <summary>Whole battles, checked by what the screen shows.</summary>
public sealed class BattleHudTests : SceneTest
{
    private const uint FootballMap = 1003, SurvivalMap = 1301;

    /// <summary>
    /// Set by Begin, so a test must call that before anything that waits for the battle.
    /// </summary>
    private LocalBattle _battle;

    /// <summary>
    /// xUnit creates a new instance for each test, so the screen size and the pools are set up anew
    /// before each battle.
    /// </summary>
    public BattleHudTests()
    {
        Display.Size = new(960, 540);
        GameObjectPoolMgr.CreateInstance();
    }

    private static GameContext Battle => GameStuff.GameContext!;
    private static BattlePlayer Host => GameStuff.HostPlayer!;
    private static List<BattlePlayer> Players => Battle.PlayerMgr.PlayerList;

    [Fact]
    public void Players_have_their_teams_colour_above_the_fighter_and_in_the_list()
    {
        Begin(LocalBattle.DefaultMap);
        // Gathers the fighters at the host's place, so that none is far from the view when the
        // bars are read.
        foreach (var player in Players)
            player.RoleEntity!.Transform2D.Pos = Host.RoleEntity!.Transform2D.Pos;
        Frames(5);
        // The expected sides come from the camps, the shown ones from colours. Both are sorted
        // because the order of the bars and rows does not matter here.
        var sides = Sorted(Players.Select(player => (player.UserName, SideOf(player))));
        var bars = All<UnitHud>().Where(bar => bar.NameNode is { Active: true });
        Assert.Equal(sides, Sorted(bars.Select(bar => (bar.NameText!.Text, SideByColor(bar.HpRatio.Color)))));

        Tap(Key.Tab);
        Frames(30);
        Assert.True(UIPlayerStatistics.IsVisable, "A tap on Tab opens the list until the next one.");
        Assert.Equal(sides, Sorted(All<PlayerRow>().Select(row => (row.PlayerName.Text, SideByColor(row.ImgBack.Color)))));
        // Closes the list again, so that the long press below starts with a closed one.
        Tap(Key.Tab);

        Keyboard.Press(Key.Tab);
        Frames(30);
        Keyboard.Release(Key.Tab);
        Frames(2);
        Assert.False(UIPlayerStatistics.IsVisable, "If Tab was held, its release closes the list.");
    }

    [Fact]
    public void A_used_skill_shows_its_cooldown()
    {
        Begin(LocalBattle.DefaultMap);
        var button = UIBattle.Instance.Skill.SkillButtons[0];
        Assert.False(button.CdImage.Enabled);
        Tap(Key.Q);
        Until(() => button.BindSkill!.State == SkillState.Cooldown);
        // Gives the button a frame to show the new state before the first sample.
        Frames(1);

        var fillAmounts = new List<float>();
        // The state is checked after every ten frames, so a sample is taken only while the
        // cooldown still runs, and the last one lies at most ten frames before its end. Equal
        // neighbours would pass the check for descending order.
        for (; button.BindSkill!.State == SkillState.Cooldown; Frames(10))
            fillAmounts.Add(button.CdImage.FillAmount);
        Assert.Equal(fillAmounts.OrderDescending(), fillAmounts);
        Assert.InRange(fillAmounts[0], 0.9f, 1);
        Assert.InRange(fillAmounts[^1], 0, 0.1f);
        Assert.False(button.CdImage.Enabled);
    }

    [Fact]
    public void A_football_match_without_goals_ends_in_a_draw_and_leaves_no_state()
    {
        Begin(FootballMap);
        // Without AI nobody plays the ball, so no goal ends or changes the match.
        foreach (var player in Players)
            player.RoleEntity!.Unit!.AiEnable = false;
        var announcements = new List<string> { "" };
        // One pass counts as five seconds: four are simulated at once and 30 frames make the
        // fifth. The limit of 300 therefore allows 60 passes, after which a match that does not
        // finish fails the checks below.
        for (var second = 0; !Battle.Finished && second < 300; second += 5)
        {
            // Skip most of the battle.
            Battle.UpdateLogic(4);
            Frames(30);
            if (Announced() != announcements[^1])
                announcements.Add(Announced());
        }
        // Only changes are recorded, so the empty texts show that each announcement also
        // disappeared.
        Assert.Equal(["", Texts.Get("BattleEvent_4_4"), "", Texts.Get("BattleEvent_4_5"), ""], announcements);

        Until(() => UIBattleEndDraw.HasInstance);
        // Battle returns the new context after the restart, so the old one is kept to tell them
        // apart.
        var previousBattle = Battle;
        UIBattleEndDraw.Instance.Finish = true;
        Until(() => _battle.Running && Battle != previousBattle && GameStuff.LockedSpawnArea == null);
        Frames(1);
        var clock = UITimeCounter.Instance;
        Assert.Equal(("", "02:50", false), (Announced(), clock.TimeLabel.Text, clock.OverTimeLabel.SceneNode.ActiveSelf));

        // A hidden panel counts as empty, even if its label still holds the last text.
        static string Announced() => UIBattleFlyTips.HasInstance && UIBattleFlyTips.IsVisable ? UIBattleFlyTips.Instance.Tips.Text : "";
    }

    [Fact]
    public void Changing_the_fighter_replaces_all_skills()
    {
        Begin(LocalBattle.DefaultMap, role: 0);
        Battle.Options.RoleChooseType = RoleChooseType.ChooseAtHome;
        var buttons = UIBattle.Instance.Skill.SkillButtons;
        // The list is built before the loop, because the host's role changes in it. At least two
        // other fighters must be available.
        var others = Host.ValidRoles.Select(role => role.Id).Where(id => id != Host.RoleId).ToList();
        foreach (var next in others[..2])
        {
            // Charges the last skill fully, so that the check at the end of the pass proves that
            // the charge is not carried over to the next fighter.
            buttons[^1].BindSkill!.InitStoreRatio(FixedMath.One);
            Host.RoleEntity!.Transform2D.Pos = Battle.Map.GetBornPointCenter(Host.CampId);
            Frames(5);
            Press(UIBattle.Instance.GetPlayerCtrlItem<UIPlayerRoleCtrlItem>()!.ChangeRoleNode);
            Press(UIRoleChoose.Instance.CharacterIconGrid.GetAllBelow<UIRoleChooseItem>().First(item => item.RoleId == next).SceneNode);
            Press(UIRoleChoose.Instance.BtnStart.SceneNode);
            Until(() => Host.RoleId == next && !UIRoleChoose.IsVisable);
            Frames(5);
            var skills = Host.RoleEntity!.Skill!.Slots.Select(slot => slot.Skill!.CurrentName);
            // Compares names in slot order and leaves out hidden buttons.
            Assert.Equal(skills, buttons.Where(button => button.SceneNode.Active).Select(button => button.Name.Text));
            Assert.True(buttons[^1].EnergyNode.ActiveSelf, "The ultimate skill must be charged again.");
        }
    }

    [Fact]
    public void The_buttons_of_empty_slots_are_hidden()
    {
        Begin(LocalBattle.DefaultMap);
        Frames(5);
        var buttons = UIBattle.Instance.Skill.SkillButtons;
        foreach (var button in buttons[..2])
            Host.RoleEntity!.Skill!.RemoveSkill(button.BindSkill!);
        Frames(5);
        // The literal also fixes the number of buttons at three, of which the first two have just
        // lost their skills.
        Assert.Equal([false, false, true], buttons.Select(button => button.SceneNode.Active));
    }

    [Fact]
    public void Teammates_off_the_screen_have_a_marker_at_its_edge()
    {
        Begin(LocalBattle.DefaultMap);
        var mates = Players.FindAll(player => SideOf(player) == "friend");
        // The mates are sent to the enemy's spawn point to get them off the screen, and without AI
        // they stay there.
        foreach (var mate in mates)
        {
            mate.RoleEntity!.Unit!.AiEnable = false;
            mate.RoleEntity.Transform2D.Pos = Battle.Map.GetBornPointCenter(GameStuff.EnemyCamp);
        }
        Frames(5);
        Assert.Equal(mates.Count, All<UIBattleScreenIndicator>().Count());
        // A marker must go when its fighter does, not only when the fighter comes into view.
        Battle.EntityMgr.DestroyEntity(mates[0].RoleEntity!);
        Frames(5);
        Assert.Equal(mates.Count - 1, All<UIBattleScreenIndicator>().Count());
    }

    [Fact]
    public void Markers_do_not_cover_the_passive_skills()
    {
        Begin(LocalBattle.DefaultMap);
        foreach (var mate in Players.FindAll(player => player != Host))
            mate.RoleEntity!.Unit!.AiEnable = false;
        var below = Players.Find(player => SideOf(player) == "friend")!.RoleEntity!;
        // Puts the friend 11 units straight below the host, so that the marker belongs at the
        // lower edge, and then gives the camera 60 frames to settle.
        Host.RoleEntity!.Transform2D.Pos = new(13 * FixedMath.One, 12 * FixedMath.One);
        below.Transform2D.Pos = new(13 * FixedMath.One, FixedMath.One);
        Frames(60);
        var skill = AreaOf(UIBattle.Instance.GetPlayerCtrlItem<UIPassiveSkillItem>()!.Btns[0].SceneNode);
        Assert.DoesNotContain(All<UIBattleScreenIndicator>(), marker => skill.Contains(AreaOf(marker.SceneNode).Center));

        // Builds the area from corners 0 and 2, which lie diagonally opposite each other.
        static Rect AreaOf(SceneNode node)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            node.Rectangle!.GetWorldCorners(corners);
            return Rectangles.Between(corners[0].AsVector2(), corners[2].AsVector2());
        }
    }

    [Fact]
    public void Spectating_a_teammate_is_not_interrupted_by_the_previous_one()
    {
        Begin(LocalBattle.DefaultMap);
        var mates = Players.FindAll(player => SideOf(player) == "friend");
        // Locks the mates one after another, so the last one stays locked. Removing the first must
        // not move the view. This needs two mates or more, since otherwise first and last are the
        // same.
        foreach (var mate in mates)
            GameStuff.LockPlayer = mate;
        mates[0].DestroyRoleEntity();
        Assert.Same(mates[^1].RoleEntity, GameStuff.LockEntity);
    }

    [Fact]
    public void A_weak_camera_shake_continues_after_a_strong_one()
    {
        Begin(LocalBattle.DefaultMap);
        var camera = GameWorld.Instance.GameCamera;
        camera.AddShake(radius: 2, seconds: 0.2f);
        // 15 frames are half a second, longer than the strong shake of 0.2 seconds, so the camera
        // must be at rest before the weak one starts.
        Frames(15);
        Assert.Equal(Vector2.Zero, camera.CtrlCamera.SceneNode.LocalPosition.Flat);
        camera.AddShake(radius: 0.5f, seconds: 1);
        Frames(1);
        Assert.NotEqual(Vector2.Zero, camera.CtrlCamera.SceneNode.LocalPosition.Flat);
    }

    [Fact]
    public void The_minimap_shows_the_current_and_the_next_safe_zone()
    {
        Begin(SurvivalMap);
        var battle = (SurvivalModeContext)Battle;
        // Simulates one second more than the delay, which is in milliseconds: 5000 would give 6
        // seconds.
        battle.UpdateLogic(battle.ModeCfg.ReduceShowDelayMs / 1000f + 1);
        Frames(1);
        Assert.True(battle.DestRadius < battle.CurRadius);
        Assert.Equal(FixedMath.FixToFloat(battle.CurRadius), RadiusOf(UISurvivalModeInfo.Instance.ColorDamage with { a = 1 }), 0.01f);
        Assert.Equal(FixedMath.FixToFloat(battle.DestRadius), RadiusOf(Color.White), 0.01f);

        // Finds the circle by its exact colour and fails unless there is just one. Its width
        // divided by the map's scale is the diameter in world units: 80 at a scale of 4 gives 20,
        // so the radius is 10.
        static float RadiusOf(Color frame)
        {
            var item = All<MiniMapItem>().Single(item => item.Image.Color == frame);
            return item.Image.SceneNode.Rectangle!.Size.X / UIBattle.Instance.MiniMap.Scale / 2;
        }
    }

    [Fact]
    public void The_ground_covers_the_map_and_its_margins()
    {
        Begin(LocalBattle.DefaultMap);
        var map = GameStuff.GameCreateaInfo!.MapConfig;
        var ground = SceneNode.Roots.SelectMany(root => root.GetAllBelow<MeshRenderer>(inactive: true))
            .Where(mesh => mesh.SortingLayer == SortingLayers.ValueOf("Surface")).ToList();
        // The ground has to reach from -ExtL to Width + ExtR, within half a unit. Height is not
        // checked.
        Assert.Equal(-map.ExtL, ground.Min(mesh => mesh.SceneNode.LocalPosition.X + mesh.Mesh!.Bounds.Min.X), 0.5f);
        Assert.Equal(map.Width + map.ExtR, ground.Max(mesh => mesh.SceneNode.LocalPosition.X + mesh.Mesh!.Bounds.Max.X), 0.5f);
    }

    public override void Dispose()
    {
        if (GameWorld.HasInstance)
            GameWorld.Instance.Unload();
        GameObjectPoolMgr.ClearAll();
        base.Dispose();
    }

    /// <param name="role">0 lets the player choose a fighter.</param>
    private void Begin(uint map, uint role = 11)
    {
        _battle = LocalBattle.Open(5, map, role: role);
        // Running is checked first, so the host is not read before the battle runs. The fighter
        // must exist because the tests use it at once.
        Until(() => _battle.Running && GameStuff.LockedSpawnArea == null && Host.RoleEntity != null);
    }

    /// <summary>
    /// The host has to be tested first, since the own camp would also make it a friend.
    /// </summary>
    private static string SideOf(BattlePlayer player) => player == Host ? "self" : player.CampId == Host.CampId ? "friend" : "enemy";

    /// <summary>
    /// Ignores transparency. An unknown colour is returned as text, so that a failed comparison
    /// shows it.
    /// </summary>
    private static string SideByColor(Color color) => (color with { a = 1 }) switch
    {
        var own when own == Theme.Own => "self",
        var friend when friend == Theme.Friend => "friend",
        var enemy when enemy == Theme.Enemy => "enemy",
        _ => $"{color}",
    };

    /// <summary>
    /// Duplicates are kept, so a missing or doubled bar makes the comparison fail.
    /// </summary>
    private static IEnumerable<string> Sorted(IEnumerable<(string Name, string Side)> players) =>
        players.Select(player => $"{player.Name}: {player.Side}").Order();

    private static IEnumerable<T> All<T>() where T : Component => SceneNode.Roots.SelectMany(root => root.GetAllBelow<T>());

    private static void Press(SceneNode button)
    {
        Pointers.Click(button);
        Frames(2);
    }

    /// <summary>
    /// Holds the key for one frame, which is short enough to count as a tap and not as holding.
    /// </summary>
    private static void Tap(Key key)
    {
        Keyboard.Press(key);
        Frames(1);
        Keyboard.Release(key);
        Frames(1);
    }
}
