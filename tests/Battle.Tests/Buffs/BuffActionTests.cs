/*
 * Checks buff actions that change health, shields and attributes by their effect on one unit. The
 * constructor creates a source and an owner, AddBuff saves a buff with the tested action under a
 * fixed id and puts it on the owner, and Run lets frames of 40 ms pass. Values are fixed-point
 * numbers, where One stands for 1.
 */
namespace Skirmish.Battle.Tests;

public sealed class BuffActionTests : BattleFixture
{
    private const uint Unit = 900210;
    private const uint Id = 900211;
    private const long One = FixedMath.One;

    private readonly Entity _source;
    private readonly Entity _owner;

    public BuffActionTests()
    {
        Define(Unit, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One }));
        _source = Create(Unit, camp: 2);
        _owner = Create(Unit);
        // Both units start below their maximum of 100, so that healing is visible.
        _source.Attr.InitAttrAttr(AttrType.Hp, 50 * One);
        _owner.Attr.InitAttrAttr(AttrType.Hp, 80 * One);
        // Doubles the damage of the source: 5 points become 10, and three hits reduce 80 to 50.
        _source.Attr.InitAttrAttr(AttrType.AttackPointRatio, 2 * One);
        Run(1);
    }

    /// <summary>
    /// Whole points only; the division drops fractions.
    /// </summary>
    private long Hp => _owner.Unit!.HpAttr.Value / One;

    // The interval, the action, and the health at the start and after three frames of 40 ms.
    public static TheoryData<int, BuffActionRes, int, int> OverTime => new()
    {
        { 40, Action<BaDamage>(new BaDamageMeta { Value = 5 * One }), 80, 50 },
        { 40, Action<BaDamage>(new BaDamageMeta { ChangeType = HpChangeType.SelfCurrentRatio, Value = One / 16 }), 80, 50 },
        { 0, Action<BaDamage>(new BaDamageMeta { Value = 5 * One, RealTime = true }), 70, 70 },
        { 0, Action<BaDamage>(new BaDamageMeta { Value = 5 * One }), 80, 80 },
        { 80, Action<BaRecover>(new BaRecoverMeta { ChangeType = HpChangeType.SourceTotalRatio, Value = One / 10 }), 80, 90 },
        { 80, Action<BaHpSteal>(new BaHpStealMeta { Value = 5 * One }), 80, 70 },
    };

    /// <summary>
    /// Three frames are 120 ms, so an interval of 40 takes effect three times and one of 80 once.
    /// The ratio of 1/16 is taken from the 80 points at the start, which gives 5 points per hit;
    /// taken anew for each hit, it would leave 53 instead of 50.
    /// </summary>
    [Theory]
    [MemberData(nameof(OverTime))]
    public void Health_buffs_take_effect_at_their_interval_or_at_the_start(
        int interval, BuffActionRes action, int atStart, int afterThreeFrames)
    {
        AddBuff(action, interval);
        Assert.Equal(atStart, Hp);
        Run(3);
        Assert.Equal(afterThreeFrames, Hp);
    }

    [Fact]
    public void A_shield_buff_is_refilled_when_it_is_added_again_and_removed_when_it_is_used_up()
    {
        AddBuff(Action<BaHpShield>(new BaHpShieldMeta { Val = 30 * One }));
        Attack(20);
        Assert.True(_owner.Buff.HasBuff(Id));
        // Refills the shield from 10 to 30. Without that, the next attack would cost 19 points of
        // health.
        _owner.Buff.AddBuff(Id, 0, _source, 1, 0);
        Attack(29);
        Assert.Equal(80, Hp);

        // One point of the shield is left, so 10 of the 11 points reach the health.
        Attack(11);
        Assert.Equal(70, Hp);
        Assert.False(_owner.Buff.HasBuff(Id));
    }

    [Fact]
    public void A_growing_shield_grows_up_to_its_limit()
    {
        AddBuff(Action<BaIncHpShield>(new BaIncHpShieldMeta { DotVal = 50 * One, MaxVal = 120 * One }));
        // The query runs while the assertion enumerates it. Each step reads the shield before it
        // adds the buff again, hence 0 comes first and 150 is cut to 120.
        var shields = Enumerable.Range(0, 4).Select(_ =>
        {
            var shield = _owner.Unit!.ShieldVal / One;
            _owner.Buff.AddBuff(Id, 0, _source, 1, 0);
            return shield;
        });
        Assert.Equal([0, 50, 100, 120], shields);
    }

    [Fact]
    public void An_attribute_follows_its_curve_until_the_buff_is_removed()
    {
        var speed = _owner.Attr.InitAttrAttr(AttrType.MoveSpeed, 4 * One);
        AddBuff(Action<BaChangeAttrCurve>(new BaChangeAttrCurveMeta
        {
            AttrType = AttrType.MoveSpeed,
            ChangeParam = AttrParam.Add1,
            Curve = new() { Frames = [new() { OutTangent = One }, new() { Time = One, Value = One, InTangent = One }] },
        }));

        Assert.Equal(4 * One, speed.Value);
        Run(5);
        // Five frames are 0.2 seconds, where the straight curve from 0 to 1 has the value 0.2.
        // This is added to 4, with a tolerance for rounding.
        Assert.InRange(speed.Value, 4_199_990, 4_200_010);
        _owner.Buff.RemoveBuff(Id);
        Assert.Equal(4 * One, speed.Value);
    }

    /// <summary>
    /// Overwrites the record of the previous call, as all tests use the same id.
    /// </summary>
    private void AddBuff(BuffActionRes action, int interval = 0)
    {
        Save(Id, new BuffRes { ResId = Id, EffectIntervalMs = interval, Acts = [new() { Res = [action] }] });
        _owner.Buff.AddBuff(Id, 0, _source, 1, 0);
    }

    private void Attack(int points) =>
        _owner.Unit!.BeAttack(new AttackInfo(null, points * One, 0, DamageType.Physical, 0, true), 0);
}
