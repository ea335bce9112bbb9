/*
 * Checks the target filters one by one in a fixed scene that the constructor builds anew for each
 * case. The test runs a filter as given and then inverted, and expects opposite answers. The rows
 * of Filters depend on the exact positions, camps, buff and age set up there, so a change to the
 * scene can turn their expected results.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The source is a summoned entity of camp 1, and the target an enemy at a distance of 3 units.</summary>
public sealed class TargetFilterTests : BattleFixture
{
    private const uint TestId = 900400;
    private const long One = FixedMath.One;

    private readonly Entity _owner;
    private readonly Entity _source;
    private readonly Entity _target;

    public TargetFilterTests()
    {
        // The buff forbids movement, which is what the rows for TfAbnormity, TfBuffActionFlag and
        // TfMovable rely on.
        var forbidMove = Action<BaAbnormity>(new BaAbnormityMeta { Type = EntityAbnormityType.ForbidMove });
        Save(TestId, new BuffRes { ResId = TestId, Acts = [new() { Res = [forbidMove] }] });
        var body = new ResMetaPhysics2D { Mask = PhysicsLayer.Unit };
        body.Def.SetType((int)ShapeType.Circle);
        Define(TestId, Com<ComTransform2D>(), Com<ComPhysics2D>(body));
        _owner = Create(TestId, 10 * One);
        _source = Create(TestId, 10 * One);
        _target = Create(TestId, 13 * One, camp: 2);
        // From here on EntitySelection.ExecuterOwner means _owner when _source executes a filter.
        _source.DirectOwner = _owner;
        // The buff comes from _owner, not from _source, so a TfBuff row that asks for Src =
        // Executer is rejected and one for ExecuterOwner passes.
        _target.Buff.AddBuff(TestId, 0, _owner, 1, 0);
        // Two frames make the entities 80 ms old. TfLifeTime passes at 79 and fails at 80, so the
        // age must exceed the limit.
        Run(2);
    }

    /// <summary>
    /// Positions 10 and 13 give the distance of 3 that TfDistance compares. TfSearchEntity finds
    /// something within 4 units but not within 1, and its nested filter can still reject what was
    /// found. TfComCheck fails for ComMovement, as the record only has a transform and a body.
    /// </summary>
    public static TheoryData<TargetFilterRes, bool> Filters => new()
    {
        { Filter<TfAll>(), true },
        { Filter<TfAny>(), false },
        { Not(Filter<TfEntityEqual>()), true },
        { Filter<TfOwner>(new TfOwnerMeta { Parent = EntitySelection.ExecuterOwner, Child = EntitySelection.Executer }), true },
        { Filter<TfOwner>(new TfOwnerMeta { Child = EntitySelection.Executer }), false },
        { Filter<TfCamp>(new TfCampMeta { Camp = CampTypeMask.EnemyCamp }), true },
        { Filter<TfCamp>(new TfCampMeta { Camp = CampTypeMask.Self | CampTypeMask.FriendCamp }), false },
        { Filter<TfCampId>(new TfCampIdMeta { CampId = 2 }), true },
        { Filter<TfMidCamp>(), false },
        { Filter<TfResId>(new TfResIdMeta { ResId = [1, TestId] }), true },
        { Filter<TfAbnormity>(new TfAbnormityMeta { Type = EntityAbnormityType.ForbidMove }), true },
        { Filter<TfMovable>(), false },
        { Filter<TfBuff>(new TfBuffMeta { BuffId = TestId }), true },
        { Filter<TfBuff>(new TfBuffMeta { BuffId = TestId, Src = EntitySelection.ExecuterOwner }), true },
        { Filter<TfBuff>(new TfBuffMeta { BuffId = TestId, Src = EntitySelection.Executer }), false },
        { Filter<TfBuffActionFlag>(new TfBuffActionFlagMeta { Flag = BuffActionFlag.MoveLimit }), true },
        { Filter<TfAttrCmp>(new TfAttrCmpMeta { Attr = AttrType.Scale, Co = ComparisonOperator.Equal, Val = One }), true },
        { Filter<TfAttrCmp>(new TfAttrCmpMeta { Attr = AttrType.Scale, CmpEnt = EntitySelection.Executer }), false },
        { Filter<TfLifeTime>(new TfLifeTimeMeta { TimeMs = 79 }), true },
        { Filter<TfLifeTime>(new TfLifeTimeMeta { TimeMs = 80 }), false },
        { Filter<TfDistance>(new TfDistanceMeta { CmpVal = 3 * One, Operator = ComparisonOperator.Equal }), true },
        { Filter<TfContact>(), false },
        { Filter<TfContact>(new TfContactMeta { Ent2 = EntitySelection.Executer }), true },
        { Filter<TfPhysicsMask>(new TfPhysicsMaskMeta { Mask = PhysicsLayer.Unit | PhysicsLayer.Bush }), true },
        { Filter<TfComCheck>(), true },
        { Filter<TfComCheck>(new TfComCheckMeta { ComType = nameof(ComMovement) }), false },
        { Filter<TfSearchEntity>(new TfSearchEntityMeta { Radius = 4 * One }), true },
        { Filter<TfSearchEntity>(new TfSearchEntityMeta { Radius = One }), false },
        { Filter<TfSearchEntity>(new TfSearchEntityMeta { Radius = 4 * One, Filter = [Filter<TfMidCamp>()] }), false },
    };

    [Theory]
    [MemberData(nameof(Filters))]
    public void A_filter_accepts_or_rejects_the_target(TargetFilterRes filter, bool passes)
    {
        Assert.Equal(passes, TargetFilter.Check([filter], Context, _source, _target));
        Assert.Equal(!passes, TargetFilter.Check([Not(filter)], Context, _source, _target));
        // Not changes the filter itself, and the object belongs to the test data. A second call
        // restores it.
        Not(filter);
    }

    [Fact]
    public void A_filter_without_a_type_rejects_every_target()
    {
        // A filter without a type rejects whether or not it is inverted, so an unfinished record
        // can't let targets through.
        Assert.False(TargetFilter.Check([new TargetFilterRes()], Context, _source, _target));
        Assert.False(TargetFilter.CheckAny([new TargetFilterRes { True = false }], Context, _source, _target));
    }

    /// <summary>
    /// Flips the flag in place and returns the same object, not a copy, so two calls cancel each
    /// other out.
    /// </summary>
    private static TargetFilterRes Not(TargetFilterRes filter)
    {
        filter.True = !filter.True;
        return filter;
    }
}
