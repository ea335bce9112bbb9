namespace Skirmish.Battle.Tests;

/// <summary>Things that do the same all the time.</summary>
public sealed class StandingTests : ThingFixture
{
    [Fact]
    public void Buffs_come_and_go_with_their_component()
    {
        var thing = Put<ComBuff>(new ResComBuff { BuffIds = [Buff] });
        Assert.True(thing.Buff.HasBuffFromSource(Buff, thing));
        thing.GetComponent<ComBuff>()!.AddDisable();
        Assert.False(thing.Buff.HasBuff(Buff));
    }

    [Fact]
    public void Each_frame_of_a_touch_but_the_first_counts()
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
        Assert.Equal("a b a b a b a b", Noted);
    }

    [Theory]
    [InlineData(false, 0, "0001111000111")]
    [InlineData(true, 0, "1111000111100")]
    [InlineData(false, 80, "0000011110001")]
    public void A_component_goes_on_and_off(bool first, int delay, string states)
    {
        var meta = new ResComStateSwitch { ComType = nameof(ComRotation), InitState = first, DisableTimeMs = 120, EnableTimeMs = 160 };
        var wheel = Com<ComRotation>(new ResMetaRotation { RotSpeed = FixedMath.Pi });
        var thing = Put<ComComStateSwitch>(meta, own: new DynComStateSwitch { DelayMs = delay }, with: [wheel]);
        var seen = "";
        foreach (var _ in states)
        {
            seen += thing.GetComponent<ComRotation>()!.Enabled ? "1" : "0";
            Run(1);
        }

        Assert.Equal(states, seen);
    }

    [Fact]
    public void A_thing_turns_unless_something_holds_it()
    {
        var thing = Put<ComRotation>(new ResMetaRotation { RotSpeed = FixedMath.Pi });
        Run(2);
        thing.Abnormity.Add(EntityAbnormityType.PauseMove);
        Run(2);
        Assert.Equal(2 * 125_663, thing.Transform2D.Angle);
    }

    [Theory]
    [InlineData(1, 5, "hit")]
    [InlineData(1, 5.5, "")]
    [InlineData(3, 5.5, "hit")]
    [InlineData(3, 6, "")]
    public void A_beam_works_on_all_between_a_thing_and_its_owner(int rays, double y, string noted)
    {
        Stand(8, y, camp: 2);
        Run(1);
        var enemies = Filter<TfCampId>(new TfCampIdMeta { CampId = 2 });
        var link = new ResLink { Mask = PhysicsLayer.Unit, Filter = [enemies], RayCnt = rays, Fn = Note("hit") };
        Put<ComLink>(link, x: 12, owner: Person);
        Run(2);
        Assert.Equal("", Noted);
        Run(1);
        Assert.Equal(noted, Noted);
        Person.DestroySelf();
        Run(9);
        Assert.Equal("", Noted);
    }
}
