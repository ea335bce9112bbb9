namespace Skirmish.Battle.Tests;

public sealed class UnitStateTests : BattleFixture
{
    private const uint Unit = 900111;
    private const long One = FixedMath.One;

    private readonly List<UnitState> _states = [];

    public UnitStateTests() => Define(new ResMetaGameUnit { MaxHp = 100 * One, BornTimeMs = 80, DeathTimeMs = 80, DestroyOnDead = false });

    [Fact]
    public void A_life_lasts_as_its_record_says()
    {
        var unit = Begin(Unit);
        Assert.True(unit.Entity.Abnormity.Check(EntityAbnormityType.ForbidSelection));

        Run(3);
        unit.GoDie(DeathReason.Logic, null);
        Run(4);

        // A birth ends when its time is reached, a death when it is over.
        Assert.Equal([UnitState.Alive, UnitState.Dying, UnitState.Dead, UnitState.DieEnd], _states);
        Assert.Equal((0, 0), (unit.HpAttr.Value, unit.Entity.Abnormity.Get(EntityAbnormityType.ForbidSelection)));
        Assert.False(unit.HasView || unit.Entity.Physics2D!.Enabled);
        Assert.Equal(1, unit.Entity.Abnormity.Get(EntityAbnormityType.ForbidMove));
    }

    [Theory]
    [InlineData(500_000, 50)]
    [InlineData(1_000_000, 100)]
    [InlineData(2_000_000, 100)]
    public void Who_is_revived_has_its_share_of_health_and_no_traces_of_death(long ratio, long hp)
    {
        var unit = Begin(Unit);
        unit.GoDie(DeathReason.Logic, null);
        Run(4);
        unit.Revive(ratio);
        Run(3);

        Assert.Equal((UnitState.Alive, hp * One), (unit.UnitState, unit.HpAttr.Value));
        Assert.True(unit.HasView && unit.Entity.Physics2D!.Enabled);
        Assert.Equal(0u, unit.Entity.Abnormity.GetMask());
    }

    [Fact]
    public void A_state_asked_for_during_a_change_follows_after_it()
    {
        var unit = Begin(Unit);
        unit.UnitStateChangeDelg += (_, _, state) =>
        {
            if (state == UnitState.Dying)
                unit.Revive(One);
        };
        unit.GoDie(DeathReason.Logic, null);

        Assert.Equal([UnitState.Dying, UnitState.Born], _states);
        Assert.Equal(100 * One, unit.HpAttr.Value);
    }

    [Fact]
    public void A_death_can_be_refused_and_dying_be_drawn_out()
    {
        var unit = Begin(Unit);
        var guard = new Guard(unit) { Refuses = true };
        unit.GoDieProcessor = guard;
        unit.DieProcessor = guard;
        unit.ReduceHp(200 * One, canDeath: true, null);
        Assert.Equal((UnitState.Born, 0), (unit.UnitState, unit.HpAttr.Value));

        guard.Refuses = false;
        unit.GoDie(DeathReason.Hp, null);
        Run(5);
        Assert.Equal((UnitState.Dead, 5), (unit.UnitState, guard.DyingFrames));
    }

    [Fact]
    public void Who_begins_at_the_end_waits_there_unseen()
    {
        var guard = new Guard(null);
        var info = new EntityCreateInfo { ResId = Unit, CampId = 1 };
        info.AddMeta(new GameUnitCreateData { DefaultState = UnitState.DieEnd, DieEndProcessor = guard });
        var unit = Context.EntityMgr.CreateEntity(info)!.Unit!;

        Assert.Equal((UnitState.DieEnd, false, 0), (unit.UnitState, unit.HasView, guard.Ends));
        unit.Revive(One);
        Assert.True(unit.HasView);
    }

    [Fact]
    public void Shields_end_with_the_life_and_tell_their_owners_the_newest_first()
    {
        Define(new ResMetaGameUnit());
        var unit = Begin(Unit);
        var told = new List<int>();
        for (var i = 1; i <= 3; i++)
        {
            var number = i;
            unit.AddHpShield(new HpShield { Val = One, UseOutCallback = () => told.Add(number) });
        }

        unit.GoDie(DeathReason.Logic, null);
        Assert.Equal([3, 2, 1], told);
    }

    [Fact]
    public void Health_comes_back_once_a_second()
    {
        Define(new ResMetaGameUnit { MaxHp = 100 * One, HpRecoverRatio = 20_000 });
        var unit = Begin(Unit);
        unit.HpAttr.SetBaseValue(95 * One, null);

        var values = new List<long>();
        for (var i = 0; i < 4; i++)
        {
            Run(25);
            values.Add(unit.HpAttr.Value / One);
        }

        Assert.Equal([97, 99, 100, 100], values);
    }

    private static void Define(ResMetaGameUnit meta) => Define(Unit, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(meta));

    private ComGameUnit Begin(uint resId)
    {
        var unit = Create(resId).Unit!;
        unit.UnitStateChangeDelg += (_, _, state) => _states.Add(state);
        return unit;
    }

    private sealed class Guard(ComGameUnit? unit) : IUnitGieProcessor, IUnitDieProcessor, IUnitDieEndProcessor
    {
        public bool Refuses;
        public int DyingFrames;
        public int Ends;

        public bool ProcessGoDie(Entity? causer) => !Refuses;

        public void OnUnitEnterDeath()
        {
        }

        public void OnUnitUpdateDeath()
        {
            if (++DyingFrames == 5)
                unit!.ChangeUnitState(UnitState.Dead);
        }

        public void OnUnitExitDeath()
        {
        }

        public bool OnUnitDieEnd(ComGameUnit unit)
        {
            Ends++;
            return true;
        }
    }
}
