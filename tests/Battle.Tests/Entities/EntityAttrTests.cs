/*
 * Checks how an entity's attribute value is built from a base and a set of changes, and how
 * changes are taken back. InitAttrAttr sets the base and returns the attribute, whose Value then
 * follows later calls. ChangeAttr applies a change when its last argument is false and reverts it
 * when that is true. Amounts are fixed-point, so One stands for 1 and 7_500_000 for 7.5.
 */
namespace Skirmish.Battle.Tests;

public class EntityAttrTests
{
    private const long One = FixedMath.One;

    private readonly EntityAttr _attrs = new Entity().Attr;

    /// <summary>
    /// The base is 5. A ratio of one half gives 5 * 1.5 = 7.5, while a ratio of -3 would give -10
    /// and ends at 0. A negative multiplier divides, so -2 gives 5 / 2 = 2.5. Min lifts 5 to 6, and
    /// Max lowers it to 3.
    /// </summary>
    public static TheoryData<AttrParam, long, long> Changes => new()
    {
        { AttrParam.Base, 2 * One, 7 * One },
        { AttrParam.AddRatio1, One / 2, 7_500_000 },
        { AttrParam.AddRatio1, -3 * One, 0 },
        { AttrParam.Add1, -One, 4 * One },
        { AttrParam.Mul1, 2 * One, 10 * One },
        { AttrParam.Mul1, 0, 0 },
        { AttrParam.Mul1, -2 * One, 2_500_000 },
        { AttrParam.Min, 6 * One, 6 * One },
        { AttrParam.Max, 3 * One, 3 * One },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void Changes_can_be_reverted_in_any_order(AttrParam param, long amount, long expected)
    {
        var speed = _attrs.InitAttrAttr(AttrType.MoveSpeed, 5 * One);
        _attrs.ChangeAttr(AttrType.MoveSpeed, param, amount, null, false);

        // Multipliers are stored as logarithms, which causes small rounding errors.
        Assert.InRange(speed.Value, expected - 100, expected + 100);

        // The change under test is reverted while two later ones still apply, so a revert can't
        // rely on last in, first out. The final comparison has no tolerance: rounding must cancel
        // out, even after a multiplier of 0.
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Add1, One, null, false);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, 3 * One, null, false);
        _attrs.ChangeAttr(AttrType.MoveSpeed, param, amount, null, true);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, 3 * One, null, true);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Add1, One, null, true);
        Assert.Equal(5 * One, speed.Value);
    }

    [Fact]
    public void A_limit_that_was_set_twice_applies_until_it_was_reverted_twice()
    {
        var speed = _attrs.InitAttrAttr(AttrType.MoveSpeed, One);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Min, 3 * One, null, false);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Min, 3 * One, null, false);
        // Equal limits are counted and not merged, so one revert still leaves a minimum of 3.
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Min, 3 * One, null, true);
        Assert.Equal(3 * One, speed.Value);

        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Min, 3 * One, null, true);
        Assert.Equal(One, speed.Value);
    }

    [Fact]
    public void Health_keeps_its_ratio_to_the_maximum_and_is_limited_to_it()
    {
        _attrs.InitAttrAttr(AttrType.MaxHp, 100 * One);
        var hp = _attrs.InitAttrAttr(AttrType.Hp, 40 * One);
        var values = new List<long>();
        hp.ValueUpdateDelg += (_, value, _) => values.Add(value / One);

        // Health starts at 40 of 100, so a maximum of 150 gives 60 and one of 50 gives 20. Adding
        // 1000 stops at 50, and taking 1000 stops at 0. The last two calls add no entry: health
        // stays at 0.
        _attrs.InitAttrAttr(AttrType.MaxHp, 150 * One);
        _attrs.InitAttrAttr(AttrType.MaxHp, 50 * One);
        _attrs.ChangeAttr(AttrType.Hp, AttrParam.Add1, 1000 * One, null, false);
        _attrs.ChangeAttr(AttrType.Hp, AttrParam.Add1, -1000 * One, null, false);
        _attrs.ChangeAttr(AttrType.Hp, AttrParam.Add1, -1000 * One, null, true);
        _attrs.InitAttrAttr(AttrType.MaxHp, 200 * One);

        Assert.Equal([60, 20, 50, 0], values);
    }

    [Fact]
    public void An_unchanged_attribute_has_its_default_value()
    {
        Assert.Equal(0, _attrs.GetAttrValue(AttrType.MoveSpeed));
        Assert.Equal(One, _attrs.GetAttrValue(AttrType.AttackSpeedRatio));
        Assert.Equal(One, _attrs.GetAttrRelativeValue(AttrType.MoveSpeed));
        Assert.Equal(0, _attrs.GetAttrRatio(AttrType.Hp));
        // This comes after the default was read above, which shows that reading a value doesn't
        // create the attribute.
        Assert.Null(_attrs.GetAttr(AttrType.AttackSpeedRatio, false));
    }

    [Fact]
    public void Reset_reverts_all_changes()
    {
        _attrs.InitAttrAttr(AttrType.MoveSpeed, 5 * One);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, 2 * One, null, false);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Max, One, null, false);
        _attrs.ChangeAttr(AttrType.Hp, AttrParam.Add1, One, null, false);
        _attrs.Reset();

        Assert.Equal(0, _attrs.GetAttrValue(AttrType.MoveSpeed));
        // A leftover maximum of 1 would show here, and a leftover multiplier of 2 would give 8.
        Assert.Equal(4 * One, _attrs.InitAttrAttr(AttrType.MoveSpeed, 4 * One).Value);
        _attrs.ChangeAttr(AttrType.MoveSpeed, AttrParam.Add1, One, null, false);
        Assert.Equal(5 * One, _attrs.GetAttrValue(AttrType.MoveSpeed));
    }
}
