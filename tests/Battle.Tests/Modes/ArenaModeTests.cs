/*
 * Tests the rules of the hit-back, kill-boss, defense and survival modes by running battles and
 * reading the mode context. The first three classes pass Prepare() to the ModeFixture constructor,
 * so the resources and the mode's section of the shared GameConfig.Instance are in place before
 * the base class is constructed. The survival tests build their own WholeBattle instead, because
 * they also need a map config and a camp per player. Tests then kill players or change state
 * directly, run some time for the mode to react, and check scores, lives or the winner.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

public sealed class HitBackModeTests() : ModeFixture(Prepare())
{
    private HitBackModeContext Mode => (HitBackModeContext)Context;

    /// <summary>
    /// This runs as the argument of the base constructor, so it must be static and cannot use the
    /// fixture's battle. The returned mode selects the context type that the Mode property casts
    /// to.
    /// </summary>
    private static GameMode Prepare()
    {
        Define(Item, Com<ComTransform2D>());
        GameConfig.Instance.HitBackMode = new()
        {
            ExtraLifeCnt = 1,
            InitLayerCnt = 1,
            SpreadDelayMs = 4000,
            SpreadItvlMs = 1000,
            SpreadEntResId = Item,
        };
        return GameMode.HitBack;
    }

    [Fact]
    public void A_camp_without_lives_loses()
    {
        Assert.Equal((3, 3), (Mode.GetCampLifeCnt(1), Mode.GetCampLifeCnt(2)));
        WholeBattle.Kill(Players[0], Players[1]);
        // The wait must be long enough for player 0 to respawn, since the same player is killed
        // again below.
        RunSeconds(12);
        Assert.Equal((true, 2), (Players[0].RoleEntity!.Unit!.IsAlive, Mode.GetCampLifeCnt(1)));

        // Camp 1 has 2 lives left, and players 0 and 2 both belong to it. Their deaths bring it to
        // 0, which ends the battle in favour of camp 2.
        WholeBattle.Kill(Players[0], Players[1]);
        WholeBattle.Kill(Players[2], Players[1]);
        RunSeconds(2);
        Assert.Equal((true, 2u, 0), (Mode.Finished, Mode.GetWinCamp(), Mode.GetCampLifeCnt(1)));
    }

    // The map has 30 by 20 cells.
    [Theory]
    [InlineData(0, 96)]
    [InlineData(3, 96 + 88 + 80)]
    [InlineData(30, 96 + 88 + 80 + 72 + 64 + 56 + 48)]
    public void The_arena_disappears_ring_by_ring_but_never_completely(int seconds, int cells)
    {
        // A ring of a w by h rectangle has 2w + 2h - 4 cells: 30 by 20 gives 96, 28 by 18 gives
        // 88, and each further ring has 8 fewer. After 30 seconds seven rings with 504 cells are
        // covered, and the inner 16 by 6 cells remain.
        RunSeconds(seconds);
        Assert.Equal(cells, Mode.EntityMgr.EntityList.Count(entity => entity.ResID == Item));
    }
}

public sealed class KillBossModeTests() : ModeFixture(Prepare())
{
    private KillBossModeContext Mode => (KillBossModeContext)Context;

    private static GameMode Prepare()
    {
        Define(
            Item,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 1000 }));
        // The two entries give a camp two bosses in succession, so the battle must survive the
        // first death and end with the second.
        GameConfig.Instance.KillBossMode = new() { BossResId = [Item, Item], BossGenItvlMs = 1000 };
        return GameMode.KillBoss;
    }

    [Fact]
    public void A_camp_loses_when_its_last_boss_dies()
    {
        Mode.GetBossInfo(1).Unit.Value!.GoDie(DeathReason.Hp, Players[1].RoleEntity);
        RunSeconds(4);
        // The info is fetched again after the wait so that it describes the new boss. BatchIndex
        // counts from 0, so 1 is the second one, and a Progress of FixedMath.One means full
        // health.
        var second = Mode.GetBossInfo(1);
        Assert.Equal((1, false, FixedMath.One), (second.BatchIndex, second.IsDead, second.Progress));

        second.Unit.Value!.GoDie(DeathReason.Hp, Players[1].RoleEntity);
        RunSeconds(4);
        Assert.Equal((true, 2u), (Mode.Finished, Mode.GetWinCamp()));
    }
}

public sealed class DefenseModeTests() : ModeFixture(Prepare())
{
    private DefenseModeContext Mode => (DefenseModeContext)Context;

    private static GameMode Prepare()
    {
        Define(
            Item,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)),
            Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 1000 }));
        Define(Objective, Com<ComTransform2D>());
        // The list holds a single batch, but the battle goes on to a second one made from the same
        // entry. Its monsters differ by the health growth: 1000 * (1 + 1) = 2000.
        GameConfig.Instance.DefenseMode = new()
        {
            DyingPlayerResId = Objective,
            StartDelayMs = 3000,
            SpawnDelayMs = 1000,
            BatchDelayMs = 1000,
            BatchMonsterHpGrow = FixedMath.One,
            BatchList = [new() { Count = 4, EntIds = [Item], FixedPos = true }],
        };
        return GameMode.Defense;
    }

    [Fact]
    public void Each_batch_of_monsters_is_stronger_than_the_previous_one()
    {
        RunSeconds(1);
        Run(1);
        // A batch is counted before its monsters exist. They follow after SpawnDelayMs, which is
        // why the monster list is still empty here and filled a second later.
        Assert.Equal((1, 4), (Mode.SpawnedBatchCnt, Mode.CurBatchLeftMonsterCnt));
        Assert.Empty(GetMonsters());
        RunSeconds(1);
        // The fixed positions are the quarter points of the 30 by 20 map: x is 30 / 4 or 3 * 30 /
        // 4, and y is 20 / 4 or 3 * 20 / 4.
        Assert.Equal([(7.5, 5.0), (7.5, 15.0), (22.5, 5.0), (22.5, 15.0)], GetMonsterPositions());

        // The damage is set by hand before the monsters are removed, because DestroySelf is not an
        // attack by a player. Player 0 thus holds all of the damage when the batch is scored.
        Players[0].Stat.TotalDamage = 100;
        foreach (var monster in GetMonsters())
            monster.DestroySelf();
        // Three seconds cover BatchDelayMs and SpawnDelayMs, 1000 ms each, so the monsters of the
        // second batch are on the map.
        RunSeconds(3);
        Assert.Equal((2, 2000L), (Mode.SpawnedBatchCnt, GetMonsters()[0].Attr.GetAttrValue(AttrType.MaxHp)));

        // 10 points for each of the four monsters, and the same again for speed. Dealing all the damage gives 20% more.
        Assert.Equal((96, 80), (GetScore(0), GetScore(2)));
    }

    [Fact]
    public void Bots_help_downed_players()
    {
        var helper = Players[0].RoleEntity!;
        // Without a downed player there is no target, so the later success can only come from the
        // death of player 1.
        Assert.False(Mode.GetGameTargetInfo(helper, out _, out _, out _));
        WholeBattle.Kill(Players[1], null);
        RunSeconds(2);
        Assert.True(Mode.GetGameTargetInfo(helper, out var target, out _, out _));
        // The target is the temporary entity that player 1 controls after death, not the dead role
        // entity.
        Assert.Same(Players[1].TmpCtrlEntity, target);
    }

    [Fact]
    public void A_death_reduces_the_score_and_the_battle_ends_when_all_players_are_dead()
    {
        Players[0].Score = 100 * FixedMath.One;
        WholeBattle.Kill(Players[0], null);
        RunSeconds(2);
        // The score falls from 100 to 90, and the battle continues because other players are still
        // alive.
        Assert.Equal((false, 90), (Mode.Finished, GetScore(0)));
        foreach (var player in Players.Skip(1))
            WholeBattle.Kill(player, null);
        Run(1);
        Assert.True(Mode.Finished);
    }

    private List<Entity> GetMonsters() => [.. Mode.EntityMgr.EntityList.Where(entity => entity.ResID == Item)];

    /// <summary>
    /// Sorting by x and then y makes the comparison independent of the order in which the monsters
    /// were created.
    /// </summary>
    private (double, double)[] GetMonsterPositions() =>
    [
        .. GetMonsters().Select(monster => monster.Transform2D.Pos)
            .Select(pos => (FixedMath.FixToDouble(pos.x), FixedMath.FixToDouble(pos.y))).Order(),
    ];

    /// <summary>
    /// Scores are fixed-point numbers in which FixedMath.One stands for 1, so they are scaled down
    /// to whole points.
    /// </summary>
    private int GetScore(int player) => (int)(Players[player].Score / FixedMath.One);
}

public sealed class SurvivalModeTests : IDisposable
{
    private readonly WholeBattle _battle;

    /// <summary>
    /// The global config and the resource come first, since the battle is built from them. Resource
    /// 900102 serves both as ghost and as supply. Giving each player the own ID as camp makes it a
    /// free-for-all, so the last living player is also the last camp.
    /// </summary>
    public SurvivalModeTests()
    {
        GameConfig.Instance.SurvivalMode = new()
        {
            GhostResId = 900102, SkillItemResId = 0, StartDamagePerSec = 1, EndDamagePerSec = 1, MinBornDistance = 5 * FixedMath.One,
        };
        Define(900102, Com<ComTransform2D>());
        _battle = new(3, info =>
        {
            info.MapConfig.Mode = GameMode.Survival;
            info.MapConfig.Meta = new SurvivalModeMapConfig
            {
                ReduceCfg = [new() { StartTimeMs = 2000, ReduceTimeMs = 2000, Radius = 5 * FixedMath.One }],
                Supplies = [new() { TimeMs = 1000, Ents = [new() { EntId = 900102, Cnt = 3 }] }],
            };
            foreach (var player in info.PlayerDatas)
                player.CampId = player.ID;
        });
    }

    private SurvivalModeContext Mode => (SurvivalModeContext)_battle.Context;

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void The_safe_area_shrinks_to_a_smaller_one_inside_it()
    {
        Assert.Equal((15 * FixedMath.One, 0), (Mode.CurRadius, Mode.CurSpeed));
        // Shrinking starts at 2 s and lasts 2 s. At 3 s it is halfway from 15 to 5, so the radius
        // is 10, and the speed is (15 - 5) / 2 = 5 per second.
        _battle.RunSeconds(3);
        Assert.Equal((10 * FixedMath.One, 5 * FixedMath.One), (Mode.CurRadius, Mode.CurSpeed));
        _battle.RunSeconds(2);
        Assert.Equal((5 * FixedMath.One, null), (Mode.CurRadius, Mode.CurReduceCfg));
        // A circle of radius 5 lies inside one of radius 15 as long as the centres are at most 15
        // - 5 = 10 apart.
        Assert.InRange(Mode.CurCenter.Distance(Mode.Map.GetCenterPos()), 0, 10 * FixedMath.One);
    }

    [Fact]
    public void FcRandomGetSafeAreaPos_returns_positions_in_the_safe_area()
    {
        const uint Seq = 900311;
        const int PositionCount = 20;
        // Each clip stores its position under its own index. With a shared index, later clips
        // would overwrite earlier results and the count of distinct positions would drop.
        FunctionClipRes[] clips =
        [
            .. Enumerable.Range(0, PositionCount)
                .Select(i => Clip<FcRandomGetSafeAreaPos>(new FcRandomGetSafeAreaPosMeta { StoreIdx = (FsParamIndex)i })),
        ];
        Save(Seq, new FunctionSeqRes { ResId = Seq, Clips = clips });
        // The shrinking ends at 4 s, so the centre and radius no longer change while the positions
        // are drawn and checked.
        _battle.RunSeconds(5);

        var param = new FsParam();
        Mode.FuncSeqMgr.ExecFunctionSeq(Seq, param, 0);
        _battle.Run(PositionCount);
        var positions = Enumerable.Range(0, PositionCount).Select(param.GetVector).ToList();
        Assert.Equal(PositionCount, positions.Distinct().Count());
        // The check is made per axis, against the square around the safe area, so it is looser
        // than a distance check.
        Assert.All(positions, pos =>
        {
            Assert.InRange(pos.x - Mode.CurCenter.x, -Mode.CurRadius, Mode.CurRadius);
            Assert.InRange(pos.y - Mode.CurCenter.y, -Mode.CurRadius, Mode.CurRadius);
        });
    }

    [Fact]
    public void Supplies_of_a_batch_appear_one_at_a_time()
    {
        // One of the three supplies is there after 21 frames, and all of them 25 frames later.
        _battle.Run(21);
        Assert.Single(Mode.SupplyBoxList);
        _battle.RunSeconds(1);
        Assert.Equal(3, Mode.SupplyBoxList.Count);
    }

    [Fact]
    public void The_last_living_player_wins_and_the_others_are_ranked_by_the_time_of_their_death()
    {
        _battle.RunSeconds(1);
        WholeBattle.Kill(_battle.Players[1], null);
        // The second between the two deaths gives them different times, on which the ranking
        // depends.
        _battle.RunSeconds(1);
        Assert.Equal((2, false), (Mode.LeftPlayerCnt, Mode.Finished));
        var ghost = _battle.Players[1].TmpCtrlEntity;
        Assert.NotNull(ghost);

        // The player disconnects.
        _battle.Players[1].IsOnline = false;
        _battle.RunSeconds(1);
        // Going offline must not take the ghost away from the dead player.
        Assert.Same(ghost, _battle.Players[1].CtrlEntity);

        WholeBattle.Kill(_battle.Players[0], null);
        _battle.RunSeconds(1);
        Assert.Equal((true, 3u), (Mode.Finished, Mode.GetWinCamp()));
        // The winner comes first and then the latest death: camp 3 lives, camp 1 died second and
        // camp 2 died first.
        Assert.Equal([3u, 1u, 2u], Mode.CollectResultData().TeamResult.Select(camp => camp.Camp));
    }
}
