/*
 * Checks components that act for as long as they are enabled, touched or linked. Put creates a
 * thing with the component under test, and frames of 40 ms then drive it. Functions built by Note
 * leave their names in Noted, which the tests read to see what ran and in which order.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Components with a continuous effect.</summary>
public sealed class StandingTests : ThingFixture
{
    [Fact]
    public void ComBuff_gives_its_buffs_while_it_is_enabled()
    {
        var thing = Put<ComBuff>(new ResComBuff { BuffIds = [Buff] });
        Assert.True(thing.Buff.HasBuffFromSource(Buff, thing));
        thing.GetComponent<ComBuff>()!.AddDisable();
        Assert.False(thing.Buff.HasBuff(Buff));
    }

    [Fact]
    public void ComCollisionFunction_runs_in_each_frame_of_a_contact_except_the_first_and_at_its_end()
    {
        Move(Person, 9);
        Run(1);
        Put<ComCollisionFunction>(new ResCollisionFunction
        {
            Items = [new() { Filter = [Filter<TfMidCamp>()], Fn = Note("no") }, new() { Fn = Note("a") }, new() { Fn = Note("b") }],
        });
        Run(2);
        Move(Person, 5);
        Run(4);
        Move(Person, 9);
        Run(4);
        // Four frames of contact give three runs, as the first is skipped, and the end of the
        // contact adds the fourth. The item with the camp filter lets nothing through.
        Assert.Equal("a b a b a b a b", Noted);
    }

    [Theory]
    [InlineData(false, 0, "0001111000111")]
    [InlineData(true, 0, "1111000111100")]
    [InlineData(false, 80, "0000011110001")]
    public void ComComStateSwitch_disables_and_enables_a_component_periodically(bool initState, int delay, string states)
    {
        var meta = new ResComStateSwitch { ComType = nameof(ComRotation), InitState = initState, DisableTimeMs = 120, EnableTimeMs = 160 };
        var rotation = Com<ComRotation>(new ResMetaRotation { RotSpeed = FixedMath.Pi });
        var thing = Put<ComComStateSwitch>(meta, own: new DynComStateSwitch { DelayMs = delay }, with: [rotation]);
        var actual = "";
        foreach (var _ in states)
        {
            // Read before the frame runs, so the first digit is the state right after creation.
            actual += thing.GetComponent<ComRotation>()!.Enabled ? "1" : "0";
            Run(1);
        }

        Assert.Equal(states, actual);
    }

    [Fact]
    public void ComRotation_stops_while_movement_is_paused()
    {
        var thing = Put<ComRotation>(new ResMetaRotation { RotSpeed = FixedMath.Pi });
        Run(2);
        thing.Abnormity.Add(EntityAbnormityType.PauseMove);
        Run(2);
        // A frame turns by pi * 0.04, cut to 125_663; the two paused frames add nothing.
        Assert.Equal(2 * 125_663, thing.Transform2D.Angle);
    }

    [Theory]
    [InlineData(1, 5, "hit")]
    [InlineData(1, 5.5, "")]
    [InlineData(3, 5.5, "hit")]
    [InlineData(3, 6, "")]
    public void ComLink_runs_functions_on_the_entities_between_its_own_and_the_owner(int rays, double y, string expected)
    {
        Stand(8, y, camp: 2);
        Run(1);
        var enemies = Filter<TfCampId>(new TfCampIdMeta { CampId = 2 });
        var link = new ResLink { Mask = PhysicsLayer.Unit, Filter = [enemies], RayCnt = rays, Fn = Note("hit") };
        Put<ComLink>(link, x: 12, owner: Person);
        // The link stays silent for two frames and runs its function in the third.
        Run(2);
        Assert.Equal("", Noted);
        Run(1);
        Assert.Equal(expected, Noted);
        Person.DestroySelf();
        Run(9);
        // Reading Noted has to empty it, or the earlier hit would show up here. Without its owner
        // the link does nothing more.
        Assert.Equal("", Noted);
    }
}
