/*
 * Tests components that go on working while they are enabled: giving buffs, reacting to contact,
 * switching another component, rotating, and checking the line to an owner. The tests count frames
 * of 40 ms, so expected strings and angles follow from the times and speeds in the metas.
 * Functions leave their names in a log that is emptied by reading it, which lets a test tell one
 * phase from the next.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Components with a continuous effect.</summary>
public sealed class ContinuousEffectTests : MapObjectFixture
{
    [Fact]
    public void ComBuff_gives_its_buffs_while_it_is_enabled()
    {
        var mapObject = CreateObject<ComBuff>(new ResComBuff { BuffIds = [Buff] });
        Assert.True(mapObject.Buff.HasBuffFromSource(Buff, mapObject));
        mapObject.GetComponent<ComBuff>()!.AddDisable();
        Assert.False(mapObject.Buff.HasBuff(Buff));
    }

    [Fact]
    public void ComCollisionFunction_runs_in_each_frame_of_a_contact_except_the_first_and_at_its_end()
    {
        // The character leaves first, so that the contact begins at a known frame, when it is
        // moved back.
        MoveTo(Character, 9);
        Run(1);
        CreateObject<ComCollisionFunction>(new ResCollisionFunction
        {
            Items =
            [
                new() { Filter = [Filter<TfMidCamp>()], Fn = LogCall("no") },
                new() { Fn = LogCall("a") },
                new() { Fn = LogCall("b") },
            ],
        });
        Run(2);
        MoveTo(Character, 5);
        // Four frames of contact give three runs, as the first does not count, and the end of the
        // contact gives the fourth "a b".
        Run(4);
        MoveTo(Character, 9);
        Run(4);
        Assert.Equal("a b a b a b a b", LoggedNames);
    }

    /// <summary>
    /// 120 ms are 3 frames off and 160 ms are 4 frames on. A delay of 80 ms holds the initial state
    /// for 2 more frames, so "000" becomes "00000".
    /// </summary>
    [Theory]
    [InlineData(false, 0, "0001111000111")]
    [InlineData(true, 0, "1111000111100")]
    [InlineData(false, 80, "0000011110001")]
    public void ComComStateSwitch_disables_and_enables_a_component_periodically(bool initState, int delay, string states)
    {
        var meta = new ResComStateSwitch { ComType = nameof(ComRotation), InitState = initState, DisableTimeMs = 120, EnableTimeMs = 160 };
        var rotation = Com<ComRotation>(new ResMetaRotation { RotSpeed = FixedMath.Pi });
        var mapObject = CreateObject<ComComStateSwitch>(meta, dynMeta: new DynComStateSwitch { DelayMs = delay }, others: [rotation]);
        var actual = "";
        foreach (var _ in states)
        {
            // The state is read before the frame runs, so the first digit is the state right after
            // creation.
            actual += mapObject.GetComponent<ComRotation>()!.Enabled ? "1" : "0";
            Run(1);
        }

        Assert.Equal(states, actual);
    }

    [Fact]
    public void ComRotation_stops_while_movement_is_paused()
    {
        var mapObject = CreateObject<ComRotation>(new ResMetaRotation { RotSpeed = FixedMath.Pi });
        Run(2);
        mapObject.Abnormity.Add(EntityAbnormityType.PauseMove);
        Run(2);
        // Pi per second is 125_663 per frame of 0.04 seconds, cut to a whole number. The two
        // paused frames add nothing.
        Assert.Equal(2 * 125_663, mapObject.Transform2D.Angle);
    }

    /// <summary>
    /// The link runs along y = 5 from x = 12 to the owner at x = 5. One ray misses a unit 0.5
    /// beside it; three rays reach that one, but not one that is 1 away.
    /// </summary>
    [Theory]
    [InlineData(1, 5, "hit")]
    [InlineData(1, 5.5, "")]
    [InlineData(3, 5.5, "hit")]
    [InlineData(3, 6, "")]
    public void ComLink_runs_functions_on_the_entities_between_its_own_and_the_owner(int rays, double y, string expected)
    {
        CreateUnit(8, y, camp: 2);
        Run(1);
        // The owner is a unit at the end of the link as well, so the filter for camp 2 keeps it
        // out of the log.
        var enemies = Filter<TfCampId>(new TfCampIdMeta { CampId = 2 });
        var link = new ResLink { Mask = PhysicsLayer.Unit, Filter = [enemies], RayCnt = rays, Fn = LogCall("hit") };
        CreateObject<ComLink>(link, x: 12, owner: Character);
        Run(2);
        Assert.Equal("", LoggedNames);
        Run(1);
        Assert.Equal(expected, LoggedNames);
        Character.DestroySelf();
        Run(9);
        Assert.Equal("", LoggedNames);
    }
}
