/*
 * Follows a unit through birth, life, death and revival and checks what the states do to its
 * health, visibility and abnormities. The constructor registers a unit type with short birth and
 * death times; a test that needs other values registers the same id again before it creates the
 * unit. CreateUnit records the state changes in a shared list, and DeathProcessor lets a test step
 * into the death.
 */
namespace Skirmish.Battle.Tests;

public sealed class UnitStateTests : BattleFixture
{
    private const uint Unit = 900111;
    private const long One = FixedMath.One;

    private readonly List<UnitState> _states = [];

    /// <summary>
    /// At 25 frames per second, 80 milliseconds are two frames.
    /// </summary>
    public UnitStateTests() => Define(new ResMetaGameUnit { MaxHp = 100 * One, BornTimeMs = 80, DeathTimeMs = 80, DestroyOnDead = false });

    [Fact]
    public void The_states_of_a_unit_last_as_long_as_configured()
    {
        var unit = CreateUnit(Unit);
        Assert.True(unit.Entity.Abnormity.Check(EntityAbnormityType.ForbidSelection));

        Run(3);
        unit.GoDie(DeathReason.Logic, null);
        Run(4);

        // The birth ends when its duration is reached, and the death when its duration is exceeded.
        Assert.Equal([UnitState.Alive, UnitState.Dying, UnitState.Dead, UnitState.DieEnd], _states);
        // Get counts how many causes still hold an abnormity. The ban on selection is gone at the
        // end, while the death still holds one ban on moving.
        Assert.Equal((0, 0), (unit.HpAttr.Value, unit.Entity.Abnormity.Get(EntityAbnormityType.ForbidSelection)));
        Assert.False(unit.HasView || unit.Entity.Physics2D!.Enabled);
        Assert.Equal(1, unit.Entity.Abnormity.Get(EntityAbnormityType.ForbidMove));
    }

    [Theory]
    [InlineData(500_000, 50)]
    [InlineData(1_000_000, 100)]
    [InlineData(2_000_000, 100)]
    public void A_revived_unit_has_the_given_ratio_of_health_and_no_abnormities_of_its_death(long ratio, long hp)
    {
        var unit = CreateUnit(Unit);
        unit.GoDie(DeathReason.Logic, null);
        Run(4);
        // The ratio has 1,000,000 as its whole: 500,000 gives 50 of 100 health, and 2,000,000 is
        // capped at the maximum. The unit is born again first, so it takes frames until it is
        // alive.
        unit.Revive(ratio);
        Run(3);

        Assert.Equal((UnitState.Alive, hp * One), (unit.UnitState, unit.HpAttr.Value));
        Assert.True(unit.HasView && unit.Entity.Physics2D!.Enabled);
        Assert.Equal(0u, unit.Entity.Abnormity.GetMask());
    }

    [Fact]
    public void A_state_that_is_requested_during_a_change_is_entered_afterwards()
    {
        var unit = CreateUnit(Unit);
        // Revives the unit from within the notification about its death, while GoDie is still at
        // work.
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
    public void A_death_can_be_prevented_and_prolonged()
    {
        var unit = CreateUnit(Unit);
        var processor = new DeathProcessor(unit) { PreventsDeath = true };
        unit.GoDieProcessors.Add(processor);
        unit.DieProcessor = processor;
        // Takes twice the health the unit has. It ends at 0, not below, and the unit stays in its
        // state because the processor refuses the death.
        unit.ReduceHp(200 * One, canDeath: true, null);
        Assert.Equal((UnitState.Born, 0), (unit.UnitState, unit.HpAttr.Value));

        processor.PreventsDeath = false;
        unit.GoDie(DeathReason.Hp, null);
        // The configured death would be over after about two frames. With a processor, the unit
        // keeps dying until the processor changes the state in the fifth.
        Run(5);
        Assert.Equal((UnitState.Dead, 5), (unit.UnitState, processor.DyingFrames));
    }

    [Fact]
    public void A_unit_can_be_created_dead_and_invisible()
    {
        // The processor needs no unit here, because only its update during dying uses the one from
        // the constructor.
        var processor = new DeathProcessor(null);
        var info = new EntityCreateInfo { ResId = Unit, CampId = 1 };
        info.AddMeta(new GameUnitCreateData { DefaultState = UnitState.DieEnd, DieEndProcessor = processor });
        var unit = Context.EntityMgr.CreateEntity(info)!.Unit!;

        // Starting in the final state does not count as reaching it, so the processor is not
        // called.
        Assert.Equal((UnitState.DieEnd, false, 0), (unit.UnitState, unit.HasView, processor.Ends));
        unit.Revive(One);
        Assert.True(unit.HasView);
    }

    [Fact]
    public void Shields_end_with_the_death_and_their_callbacks_run_newest_first()
    {
        Define(new ResMetaGameUnit());
        var unit = CreateUnit(Unit);
        var callbacks = new List<int>();
        for (var i = 1; i <= 3; i++)
        {
            // The loop variable is shared by the callbacks, so without this copy all of them would
            // add its final value, 4.
            var number = i;
            unit.AddHpShield(new HpShield { Val = One, UseOutCallback = () => callbacks.Add(number) });
        }

        unit.GoDie(DeathReason.Logic, null);
        Assert.Equal([3, 2, 1], callbacks);
    }

    [Fact]
    public void Health_regenerates_once_per_second()
    {
        // 20,000 of 1,000,000 is 2 percent, so the unit regains 2 points per second. From 95 this
        // gives 97 and 99, then the maximum of 100 instead of 101.
        Define(new ResMetaGameUnit { MaxHp = 100 * One, HpRecoverRatio = 20_000 });
        var unit = CreateUnit(Unit);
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

    private ComGameUnit CreateUnit(uint resId)
    {
        var unit = Create(resId).Unit!;
        // Subscribed after the creation, so the list leaves out the state in which the unit
        // starts.
        unit.UnitStateChangeDelg += (_, _, state) => _states.Add(state);
        return unit;
    }

    /// <summary>
    /// Serves as all three kinds of processor. ProcessGoDie returns false to refuse a death, and
    /// the counters tell the test how often the other hooks ran.
    /// </summary>
    private sealed class DeathProcessor(ComGameUnit? unit) : IUnitGieProcessor, IUnitDieProcessor, IUnitDieEndProcessor
    {
        public bool PreventsDeath;
        public int DyingFrames;
        public int Ends;

        public bool ProcessGoDie(Entity? causer) => !PreventsDeath;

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
