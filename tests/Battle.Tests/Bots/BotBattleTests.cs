/*
 * Plays whole battles and checks that they are reproducible, stop allocating memory and keep going
 * on the tested maps; other tests drive a single human player through commands. Start builds and
 * starts a context, FrameSynchr.Advance runs the number of frames in its second argument, and End
 * closes the context. The tests reckon with 25 frames per second, so 10 * 25 means ten seconds.
 * Play and PlayFrames reduce a battle to state hashes, which must match when the same seed and map
 * are played again.
 */
namespace Skirmish.Battle.Tests;

public sealed class BotBattleTests
{
    /// <summary>
    /// PinCushions must stay a map whose mode creates a FlagModeContext, because the flag test
    /// casts its context to that type.
    /// </summary>
    private const uint PottingYard = 1001, PinCushions = 1004, PushedOverTheEdge = 1012;

    /// <summary>Plays a map of the game with its roles and three bots per camp, until the battle ends.</summary>
    [Fact]
    public void A_battle_of_bots_is_reproducible_and_has_plausible_statistics()
    {
        Localization.CreateInstance();
        var (hash, players) = Play(3);

        // The second battle runs in the same process after the first one, so state that leaks from
        // one battle into the next also fails here.
        Assert.Equal(Play(3).Hash, hash);
        Assert.InRange(players.Sum(player => player.Kills), 10, 60);
        // With six players this allows 90 to 360 skills in the whole battle, not per player.
        Assert.InRange(players.Sum(player => player.Skills), 15 * players.Count, 60 * players.Count);
    }

    /// <summary>
    /// Less than one byte per frame is tolerated, because classes may be used for the first time in the process.
    /// </summary>
    [Fact]
    public void A_fight_allocates_no_memory_after_its_first_ten_seconds()
    {
        Localization.CreateInstance();
        var context = Start(5, warmup: true);
        // These 250 frames fill pools and caches before the measurement starts.
        context.FrameSynchr.Advance(float.MaxValue, 10 * 25);

        var bytes = GC.GetAllocatedBytesForCurrentThread();
        context.FrameSynchr.Advance(float.MaxValue, 160 * 25);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // Ends the battle after the counter was read, so that the cleanup is not measured, and
        // before the assertion, so that a failure leaves no running battle behind.
        End(context);

        // The integer division gives the tolerance: 3999 bytes in 4000 frames still count as 0,
        // 4000 bytes count as 1.
        Assert.Equal(0, bytes / (160 * 25));
    }

    /// <summary>If a pooled object kept state of its last use, clients with different pools would go out of sync.</summary>
    [Theory]
    [InlineData(PottingYard)]
    [InlineData(PushedOverTheEdge)]
    public void Pooled_objects_behave_like_new_ones(uint map)
    {
        Localization.CreateInstance();
        // The first run reuses pooled objects, the second one empties the pools after every frame.
        // The first pair of hashes that differs narrows the cause down to ten seconds of the
        // battle.
        Assert.Equal(PlayFrames(map, static () => { }), PlayFrames(map, ObjectPoolManager.Clear));
    }

    /// <summary>
    /// Reads the map table, so a map that is added there is tested without a change here.
    /// </summary>
    public static IEnumerable<object[]> Maps => from map in Tables.MapInfo.Datas select new object[] { map.Id };

    /// <summary>
    /// At least once every ten seconds, each living bot outside of its born point must be able to act, and must move, deal damage
    /// or be attacked.
    /// </summary>
    [Theory, MemberData(nameof(Maps))]
    public void Bots_are_never_inactive_for_long_and_battles_end_on_every_map(uint map)
    {
        Localization.CreateInstance();
        var context = Start(1, warmup: false, map, players: 10, level: 8);
        var players = context.PlayerMgr.PlayerList;
        // Starts with frame 0 and no damage for all players, which gives them the first ten
        // seconds to become active.
        var lastActivity = new (Vector2d Pos, long Damage, int Frame)[players.Count];
        while (!context.Finished)
        {
            context.FrameSynchr.Advance(float.MaxValue, 1);
            var frame = context.FrameSynchr.CurrentFrame;
            // Stops an endless battle after 15,000 frames, which are ten minutes of play.
            Assert.True(frame < 10 * 60 * 25, "The battle does not end.");
            for (var i = 0; i < players.Count; i++)
            {
                var (player, pos) = (players[i], players[i].RoleEntity?.Transform2D.Pos ?? default);
                // Compares with the last recorded activity, not with the previous frame, so slow
                // steps add up until they exceed one unit. Without a role entity the comparison of
                // the attack frame is false. Standing in the own born point counts as busy.
                var isBusy = player.RoleEntity?.Unit?.LastBeAttackFrame > lastActivity[i].Frame
                    || player.Stat.TotalDamage != lastActivity[i].Damage || pos.Distance(lastActivity[i].Pos) > FixedMath.One
                    || context.Map.GetBornPoint(player.CampId) is { } bornPoint && bornPoint.IsInBornPoint(pos);
                // Dead players and those without a role restart their time. A living one does so
                // only if it is busy and can act, so a bot that is attacked while it is fully
                // blocked still runs out of time.
                if (player.RoleEntity is not { Unit.IsAlive: true } role || isBusy && CanAct(role))
                    lastActivity[i] = (pos, player.Stat.TotalDamage, frame);
                Assert.True(
                    frame - lastActivity[i].Frame < 10 * 25,
                    $"Player {player.ID} is inactive at {pos} since frame {lastActivity[i].Frame}");
            }
        }
        End(context);

        // One of the three abilities is enough: a bot that cannot move but can still attack is
        // able to act.
        static bool CanAct(Entity role) =>
            role.Abnormity.CheckSelfCanMove() || role.Abnormity.CheckSelfCanAttack() || role.Abnormity.CheckSelfCanSkill();
    }

    /// <summary>The player does not fight, but runs to the enemy's flag and back on the shortest path.</summary>
    [Fact]
    public void A_player_who_only_runs_rarely_wins_the_flag_mode()
    {
        // Enough battles that the result does not depend on the fighters that the bots choose.
        const int Battles = 60;
        Localization.CreateInstance();
        var wins = 0;
        for (var seed = 1u; seed <= Battles; seed++)
        {
            // Makes only the first player human. The test relies on PlayerList having the same
            // order as PlayerDatas, so that index 0 is this player.
            var context = (FlagModeContext)Start(seed, warmup: false, PinCushions, level: 8, humans: 1);
            var runner = context.PlayerMgr.PlayerList[0];
            new CommandChangeRole { PlayerID = runner.ID, RoleId = runner.ValidRoles[0].Id }.Exec(context);
            while (!context.Finished)
            {
                // Is looked up again every five frames, because the flag can be null and its owner
                // changes. While the runner carries it, the target is the base of the own camp,
                // otherwise the flag itself.
                var flag = context.GetFlag(GameCommon.OtherCamp(runner.CampId));
                if (runner.RoleEntity is { Unit.IsAlive: true, Movable: ComMovement move } role && flag != null)
                    move.PathFindingToTarget(
                        flag.DirectOwner == role ? context.GetFlagBase(runner.CampId)!.Entity : flag, 0, 500, 500, false);
                context.FrameSynchr.Advance(float.MaxValue, 5);
            }
            // A battle without a winner counts like a defeat, since only the runner's camp is
            // compared.
            wins += context.GetWinCamp() == runner.CampId ? 1 : 0;
            End(context);
        }

        // Allows up to 24 wins in 60 battles.
        Assert.InRange(wins, 0, Battles * 4 / 10);
    }

    [Fact]
    public void The_fighter_of_a_disconnected_player_stops_moving_and_attacking()
    {
        Localization.CreateInstance();
        var info = GameCreateInfo.CreateSinglePlayer(3, PottingYard, 2, 4);
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        // Needs a human player among those that CreateSinglePlayer sets up; First throws if there
        // is none.
        var player = context.PlayerMgr.PlayerList.First(player => !player.IsComputer);
        new CommandChangeRole { PlayerID = player.ID, RoleId = player.ValidRoles[0].Id }.Exec(context);
        new CommandMove { PlayerID = player.ID, Dir = Vector2d.Right }.Exec(context);
        new CommandAttack { PlayerID = player.ID, Active = true }.Exec(context);
        context.FrameSynchr.Advance(float.MaxValue, 5);
        var role = player.RoleEntity!;
        // Both must be active before the disconnection, otherwise the check that they have ended
        // would prove nothing.
        Assert.True(role.Movable!.IsMoving && role.WeaponCtrl!.CurrentWeapon!.IsPressed);

        new CommandOffline { PlayerID = player.ID }.Exec(context);
        context.FrameSynchr.Advance(float.MaxValue, 1);
        // Fails if either of the two is still active.
        Assert.False(role.Movable.IsMoving || role.WeaponCtrl.CurrentWeapon.IsPressed);

        // The player still holds the fire button after the reconnection.
        new CommandPlayerReady { PlayerID = player.ID }.Exec(context);
        context.FrameSynchr.Advance(float.MaxValue, 1);
        // No new CommandAttack was sent, so the pressed state must come from what is kept for the
        // player.
        Assert.True(role.WeaponCtrl.CurrentWeapon.IsPressed);
        End(context);
    }

    /// <summary>
    /// The weapon is disabled while a shot is charged. If a bot took over this state, it would never shoot again.
    /// </summary>
    [Theory]
    [InlineData(24)]
    [InlineData(16)]
    public void A_held_skill_ends_when_its_player_disconnects(uint role)
    {
        Localization.CreateInstance();
        var info = GameCreateInfo.CreateSinglePlayer(3, PottingYard, 2, 4);
        var data = info.PlayerDatas.First(player => !player.IsComputer);
        // Must happen before Initialize, so that the battle starts with the tested role as the
        // only valid one.
        data.ValidRoles = [new() { Id = role }];
        var context = GameContext.Create(info.MapConfig.Mode);
        context.Initialize(info);
        context.Start();
        new CommandChangeRole { PlayerID = data.ID, RoleId = role }.Exec(context);
        context.FrameSynchr.Advance(float.MaxValue, 50);
        var skills = context.PlayerMgr.GetPlayer(data.ID)!.RoleEntity!.Skill!;
        // Puts the skills into their initial state without a cooldown, so that the press below can
        // start one.
        foreach (var slot in skills.Slots)
            slot.Skill?.ResetState(enterCd: false);
        new CommandSkillInput { PlayerID = data.ID, InputType = SkillInputType.Press }.Exec(context);
        context.FrameSynchr.Advance(float.MaxValue, 5);
        // The skill has to be held at this point: there was a press but no release.
        Assert.NotNull(skills.ActiveSkill);

        new CommandOffline { PlayerID = data.ID }.Exec(context);
        context.FrameSynchr.Advance(float.MaxValue, 1);
        Assert.Null(skills.ActiveSkill);
        End(context);
    }

    /// <summary>Returns the state hash after every ten seconds.</summary>
    private static List<ulong> PlayFrames(uint map, Action afterFrame)
    {
        // Both runs of a comparison use the same seed and ten bots, so only the callback differs.
        var context = Start(2, warmup: false, map, players: 10);
        var hashes = new List<ulong>();
        for (var frame = 1; frame <= 120 * 25 && !context.Finished; frame++)
        {
            context.FrameSynchr.Advance(float.MaxValue, 1);
            // Runs before the hash is taken, so a cleared pool must not change the state of the
            // current frame either.
            afterFrame();
            if (frame % 250 == 0)
                hashes.Add(StateHash.Of(context));
        }
        End(context);
        return hashes;
    }

    /// <summary>
    /// Plays 200 seconds at once and requires that the battle is over by then. The hash and the
    /// list of statistics are taken before End, because that uninitializes the context.
    /// </summary>
    private static (ulong Hash, List<(int Kills, int Skills)> Players) Play(uint seed)
    {
        var context = Start(seed, warmup: false);
        context.FrameSynchr.Advance(float.MaxValue, 200 * 25);

        Assert.True(context.Finished);
        var hash = StateHash.Of(context);
        var players = context.PlayerMgr.PlayerList
            .Select(player => (player.Stat.KillNumber, player.Stat.SkillCastlCnt)).ToList();
        End(context);
        return (hash, players);
    }

    /// <summary>
    /// Returns a running battle that the caller must pass to End.
    /// </summary>
    private static GameContext Start(uint seed, bool warmup, uint map = PottingYard, int players = 6, int level = 4, int humans = 0)
    {
        // Other tests change the configuration.
        GameConfig.Instance.Reload();
        var info = GameCreateInfo.CreateSinglePlayer(seed, map, players, level);
        // The first players up to the number of humans are controlled by commands, the rest are
        // bots. With the default of 0, all are bots.
        foreach (var (index, player) in info.PlayerDatas.Index())
            player.IsComputer = index >= humans;

        // The warmup works on the same context and must come before Initialize.
        var context = GameContext.Create(info.MapConfig.Mode);
        if (warmup)
            Warmupper.WarmupAtOnce(context, info);

        context.Initialize(info);
        context.Start();
        return context;
    }

    private static void End(GameContext context)
    {
        context.Stop();
        context.Uninitialize();
    }
}
