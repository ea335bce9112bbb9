/*
 * Checks the functions that take, restore, swap or shield health. The constructor builds three
 * units whose attack ratios and health differ, so that the numbers reveal whose strength was used
 * and who was healed. The tests pass lists of functions to FunctionManager.ExecFunction, which
 * runs them in order with an executor and a target, and then compare the health or the shield that
 * is left.
 */
namespace Skirmish.Battle.Tests;

/// <summary>A summoned attacker, its owner and a victim, each with a maximum health of 100.</summary>
public sealed class HpFunctionTests : BattleFixture
{
    private const uint Unit = 900300;
    private const long One = FixedMath.One;
    private const long Full = 100 * One;
    private const EntitySelection Summon = EntitySelection.Executer;
    private const EntitySelection Victim = EntitySelection.Target;

    private readonly Entity _owner;
    private readonly Entity _summon;
    private readonly Entity _victim;

    public HpFunctionTests()
    {
        Define(Unit, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = Full }));
        _owner = Create(Unit);
        _summon = Create(Unit);
        _victim = Create(Unit, camp: 2);
        _summon.DirectOwner = _owner;
        // The ratios of 2 and 3 tell the owner and the summon apart: a value of 10 becomes 20 or
        // 30. The owner starts at half of its health, so that healing is visible.
        _owner.Attr.InitAttrAttr(AttrType.AttackPointRatio, 2 * One);
        _summon.Attr.InitAttrAttr(AttrType.AttackPointRatio, 3 * One);
        _owner.Attr.InitAttrAttr(AttrType.Hp, 50 * One);
        Run(1);
    }

    public static TheoryData<FunctionRes, int, int> Attacks => new()
    {
        { Fn<FnDamage>(new FnDamageMeta { Value = 10 * One }), 80, 50 },
        { Fn<FnDamage>(new FnDamageMeta { Value = 10 * One, AtkEffect = false }), 90, 50 },
        { Fn<FnDamage>(new FnDamageMeta { SourceType = Summon, Value = 10 * One, HpStealRatio = One / 2 }), 80, 50 },
        { Fn<FnDamage>(new FnDamageMeta { Value = 10 * One, HpStealRatio = One / 2 }), 80, 60 },
        { Fn<FnDamage>(new FnDamageMeta { Value = One / 10, AttrType = AttrType.MaxHp, AttrSource = Victim }), 80, 50 },
        { Fn<FnDamage>(new FnDamageMeta { Value = One, AttrType = AttrType.MaxHp }), 98, 50 },
        { Fn<FnHpSteal>(new FnHpStealMeta { SourceType = Summon, Value = 10 * One }), 70, 50 },
        { Fn<FnHpSteal>(new FnHpStealMeta { Value = 10 * One }), 80, 70 },
        { Fn<FnReduceHp>(new FnReduceHpMeta { Value = 10 * One }), 90, 50 },
        { Fn<FnHpExchange>(), 50, 100 },
    };

    /// <summary>
    /// FnDamage takes 10 * 2 = 20 and leaves 80, even with the summon as its source, but then the
    /// owner is not healed. FnHpSteal with the summon as its source uses the ratio of 3 and leaves
    /// 70. A tenth of the victim's maximum health is 10, which is doubled as well. FnReduceHp
    /// ignores the ratio, and FnHpExchange swaps 100 and 50.
    /// </summary>
    [Theory]
    [MemberData(nameof(Attacks))]
    public void Attacks_use_the_strength_of_their_source_and_only_heal_its_unit(FunctionRes function, int victim, int owner)
    {
        FunctionManager.ExecFunction([function], Context, _summon, _victim);
        Assert.Equal((victim * One, owner * One), (_victim.Unit!.HpAttr.Value, _owner.Unit!.HpAttr.Value));
    }

    [Fact]
    public void Dead_units_are_not_healed()
    {
        // TargetOwner leads from the summon to its owner, who rises from 50 to 60. The attack
        // ratio of 2 does not increase the healing.
        var heal = Fn<FnRecover>(new FnRecoverMeta { TargetType = EntitySelection.TargetOwner, Value = 10 * One });
        FunctionManager.ExecFunction([heal], Context, _owner, _summon);
        Assert.Equal(60 * One, _owner.Unit!.HpAttr.Value);

        // Taking 100 from the remaining 60 stops at 0, and the heal that follows in the same list
        // must not raise it again.
        FunctionManager.ExecFunction([Fn<FnReduceHp>(new FnReduceHpMeta { Value = Full }), heal], Context, _owner, _owner);
        Assert.Equal(0, _owner.Unit!.HpAttr.Value);
    }

    [Fact]
    public void A_shield_absorbs_damage_first()
    {
        var shield = Fn<FnHpShield>(new FnHpShieldMeta { Ent = EntitySelection.Target, Val = 30 * One, DurationMs = 80 });
        var attack = Fn<FnDamage>(new FnDamageMeta { Value = 10 * One });
        FunctionManager.ExecFunction([shield, attack], Context, _owner, _victim);
        // The attack of 10 * 2 = 20 leaves 10 of the shield of 30. No frame runs in between, so
        // the shield cannot expire first.
        Assert.Equal((10 * One, Full), (_victim.Unit!.ShieldVal, _victim.Unit.HpAttr.Value));
    }

    [Fact]
    public void Shields_of_a_dead_unit_do_not_affect_other_units()
    {
        // At 40 ms per frame, 4000 ms far exceed the two frames below, so the shields cannot
        // simply have run out before the last check.
        var shield = Fn<FnHpShield>(new FnHpShieldMeta { Ent = EntitySelection.Target, Val = 30 * One, DurationMs = 4000 });
        _victim.Unit!.GoDie(DeathReason.Hp, null);
        FunctionManager.ExecFunction([shield, shield], Context, _owner, _victim);
        _victim.DestroySelf();
        Run(2);

        FunctionManager.ExecFunction([shield], Context, _owner, _summon);
        // Exactly 30 shows that nothing of the two earlier shields is added to this one.
        Assert.Equal(30 * One, _summon.Unit!.ShieldVal);
    }

    [Fact]
    public void A_function_without_a_target_does_not_end_the_list()
    {
        // The selection None yields no target, but the list goes on: the next function takes 1 of
        // 100, and the whole list still succeeds.
        var withoutTarget = Fn<FnDamage>(new FnDamageMeta { TargetType = EntitySelection.None, Value = One });
        var victim = Fn<FnReduceHp>(new FnReduceHpMeta { Value = One });
        Assert.True(FunctionManager.ExecFunction([withoutTarget, victim], Context, null, _victim));
        Assert.Equal(99 * One, _victim.Unit!.HpAttr.Value);
    }
}
