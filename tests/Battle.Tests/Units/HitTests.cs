/*
 * Pins down how ComGameUnit.BeAttack turns an AttackInfo into lost health, shield use and
 * callbacks. Most tests create units with 100 hit points, call BeAttack directly and compare the
 * changed AttackInfo, the remaining health and the callbacks. LogEvents writes the callbacks of
 * both sides into the shared list _events, so their order can be compared as one string. The
 * remaining tests cover death, healing and callbacks that call back into the same code.
 */
namespace Skirmish.Battle.Tests;

public sealed class HitTests : BattleFixture
{
    private const uint Unit = 900101;
    private const uint Bullet = 900102;
    private const long One = FixedMath.One;

    private readonly List<string> _events = [];

    public HitTests()
    {
        Define(Unit, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One }));
        Define(Bullet, Com<ComTransform2D>());
    }

    /// <summary>An attack on a unit and its expected result, in whole points.</summary>
    public sealed record Hit(string Name, long Point, long Damage, long Hp)
    {
        public DamageType Type { get; init; } = DamageType.Physical;
        public bool CanKill { get; init; } = true;
        public long StartHp { get; init; } = 100;
        public long SufferRatio { get; init; } = 1;
        public ComGameUnit.AttackModifier? Modifier { get; init; }

        /// <summary>From the oldest to the newest.</summary>
        public long[] Shields { get; init; } = [];
        public long[] ShieldsLeft { get; init; } = [];
        /// <summary>
        /// The names that the callbacks add to _events, in order and separated by spaces.
        /// </summary>
        public string Events { get; init; } = "suffer damage";

        public override string ToString() => Name;
    }

    /// <summary>
    /// The expected order is ratio, modifier, shields, health. For example, 30 points with ratio 2
    /// become 60, a shield of 50 absorbs its part, and the last 10 leave 90 health, while Damage
    /// stays 60. With shields of 20 and 30, an attack of 40 empties the newer one and takes 10 from
    /// the older one. A modifier that switches to real damage comes too late to undo the ratio, but
    /// early enough to bypass the shields.
    /// </summary>
    public static TheoryData<Hit> Hits =>
    [
        new("plain", 30, 30, 70),
        new("twice as vulnerable", 30, 60, 40) { SufferRatio = 2 },
        new("real damage ignores the ratio and shields", 30, 30, 70)
        {
            Type = DamageType.Real, SufferRatio = 2, Shields = [50], ShieldsLeft = [50],
        },
        new("a shield breaks, and the unit takes the remaining damage", 30, 60, 90)
        {
            SufferRatio = 2, Shields = [50], ShieldsLeft = [0], Events = "shield suffer damage",
        },
        new("the newest shield goes first", 40, 40, 100) { Shields = [20, 30], ShieldsLeft = [10, 0], Events = "shield suffer damage" },
        new("an empty shield is skipped", 40, 40, 80) { Shields = [20, 0], ShieldsLeft = [0, 0], Events = "shield suffer damage" },
        new("overkill does not count", 200, 100, 0) { Events = "suffer damage death kill" },
        new("a modifier changes it to real damage after the ratio", 30, 60, 40)
        {
            SufferRatio = 2, Shields = [50], ShieldsLeft = [50], Modifier = (_, ref info) => info.DamageType = DamageType.Real,
        },
        new("a modifier turns it into healing", 30, -30, 80)
        {
            StartHp = 50, Modifier = (_, ref info) => info.Damage = -info.Damage, Events = "cure recover",
        },
        new("a modifier removes the damage", 30, 0, 100) { Modifier = (_, ref info) => info.Damage = 0, Events = "" },
        new("a dying unit receives the hit, but does not die again", 30, 0, 0) { StartHp = 0 },
    ];

    [Theory]
    [MemberData(nameof(Hits))]
    public void The_ratio_modifiers_and_shields_change_an_attack_in_this_order(Hit hit)
    {
        var attacker = Create(Unit, camp: 2);
        var target = Create(Unit).Unit!;
        // The list keeps the shield objects, because the same ones are inspected after the attack.
        // They are added from the oldest to the newest.
        var shields = hit.Shields.Select(val => new HpShield { Val = val * One, UseOutCallback = () => _events.Add("shield") }).ToList();
        shields.ForEach(target.AddHpShield);
        target.HpAttr.SetBaseValue(hit.StartHp * One, null);
        target.Entity.Attr.InitAttrAttr(AttrType.DamageSufferRatio, hit.SufferRatio * One);
        target.BeAttackModifiers = hit.Modifier;
        // Logging starts after the health has been set, so nothing that the setup triggers can
        // appear among the expected events.
        LogEvents(attacker.Unit!, target);

        var info = new AttackInfo { AttackPoint = hit.Point * One, DamageType = hit.Type, Attacker = attacker, CanKill = hit.CanKill };
        target.BeAttack(ref info);

        Assert.Equal(
            (hit.Damage * One, hit.Hp * One, hit.Events),
            (info.Damage, target.HpAttr.Value, string.Join(' ', _events)));
        Assert.Equal(hit.ShieldsLeft, shields.Select(shield => shield.Val / One));
        // The total must match the shields without rounding, whereas the line above compares whole
        // points.
        Assert.Equal(shields.Sum(shield => shield.Val), target.ShieldVal);
        // No flag was passed in, and the attack is expected to come back marked as a special one.
        Assert.Equal(AttackFlag.SpecialAttack, info.AtkFlag);
    }

    [Fact]
    public void An_attack_that_cannot_kill_leaves_the_unit_alive()
    {
        var target = Create(Unit).Unit!;
        // CanKill is left at false, and there is no attacker.
        var info = new AttackInfo { AttackPoint = 200 * One };
        target.BeAttack(ref info);
        target.ReduceHp(50 * One, canDeath: false, null);

        // The smallest possible amount of health remains, 1 and not One. The attack therefore
        // counts as 100 * One - 1, and the later loss of 50 points changes nothing.
        Assert.Equal((100 * One - 1, 1, true), (info.Damage, target.HpAttr.Value, target.IsAlive));
    }

    [Fact]
    public void An_attack_on_an_invulnerable_unit_raises_no_events()
    {
        var target = Create(Unit).Unit!;
        target.Entity.Abnormity.Add(EntityAbnormityType.IgnoreDamage);
        // The modifier logs as well, so an empty list proves that the attack stops before the
        // modifiers run.
        target.BeAttackModifiers = (_, ref _) => _events.Add("modifier");
        LogEvents(target, target);
        var info = new AttackInfo { AttackPoint = 30 * One, CanKill = true };
        target.BeAttack(ref info);

        Assert.Equal((100 * One, 0, 0), (target.HpAttr.Value, _events.Count, target.LastBeAttackFrame));
    }

    [Fact]
    public void An_attack_heals_the_whole_owner_chain_but_only_the_top_owner_modifies_it()
    {
        var fighter = Create(Unit, camp: 2).Unit!;
        var creature = Create(Unit, camp: 2).Unit!;
        var bullet = Create(Bullet, camp: 2);
        // The chain is bullet, creature, fighter. The bullet has no ComGameUnit of its own.
        bullet.DirectOwner = creature.Entity;
        creature.Entity.DirectOwner = fighter.Entity;
        foreach (var unit in new[] { fighter, creature })
        {
            unit.HpAttr.SetBaseValue(50 * One, null);
            unit.Entity.Attr.InitAttrAttr(AttrType.PhysicalHpStealRatio, One / 2);
            // The creature's bonus is so large that the result would show at once if its modifier
            // ran too.
            unit.AttackModifiers = (_, ref info) => info.Damage += unit == fighter ? 10 * One : 1000 * One;
        }

        // Moves on to frame 1, so that LastBeAttackFrame can be told apart from its initial 0.
        Run(1);
        var target = Create(Unit).Unit!;
        var info = new AttackInfo { AttackPoint = 20 * One, DamageType = DamageType.Physical, Attacker = bullet, CanKill = true };
        target.BeAttack(ref info);

        // 20 points plus 10 from the fighter make 30. Half of that heals each of the two units,
        // from 50 to 65.
        Assert.Equal(30 * One, info.Damage);
        Assert.Equal((65 * One, 65 * One), (fighter.HpAttr.Value, creature.HpAttr.Value));
        // The last attacker is the nearest unit in the chain, neither the bullet nor the top
        // owner.
        Assert.Equal((creature, 1), (target.LastAttacker.Value, target.LastBeAttackFrame));
    }

    [Fact]
    public void A_unit_that_damages_itself_when_it_dies_dies_once()
    {
        var target = Create(Unit).Unit!;
        LogEvents(target, target);
        // This has to follow LogEvents, which assigns DeathCallback and would overwrite it. The
        // handler causes lethal damage while the unit is already dying, and each event must still
        // occur once.
        target.DeathCallback += (_, _) => target.ReduceHp(200 * One, canDeath: true, null);
        target.GoDie(DeathReason.Logic, target.Entity);

        Assert.Equal("death kill", string.Join(' ', _events));
    }

    [Fact]
    public void Attacks_that_cause_each_other_terminate()
    {
        var (first, second) = (Create(Unit).Unit!, Create(Unit, camp: 2).Unit!);
        AddCounterattacks(first, second);
        AddCounterattacks(second, first);
        Attack(first, second);

        // The attacks cannot kill, as CanKill is not set, so the chain has to end for another
        // reason than a death.
        Assert.True(first.IsAlive && second.IsAlive);

        // Two counterattacks for each attack, so that their number doubles in each round.
        static void AddCounterattacks(ComGameUnit first, ComGameUnit second)
        {
            first.SufferCallback += (_, _, ref _) => Attack(second, first);
            first.SufferCallback += (_, _, ref _) => Attack(second, first);
        }

        static void Attack(ComGameUnit target, ComGameUnit attacker)
        {
            var info = new AttackInfo { AttackPoint = 1, Attacker = attacker.Entity };
            target.BeAttack(ref info);
        }
    }

    [Fact]
    public void Healing_beyond_the_maximum_is_reported_separately()
    {
        var target = Create(Unit).Unit!;
        target.HpAttr.SetBaseValue(80 * One, null);
        target.Entity.Attr.InitAttrAttr(AttrType.HpRecoverRatio, 2 * One);
        (long, long) reported = default;
        target.RecoverCallback = (_, _, _, healed, over) => reported = (healed, over);
        // The ratio doubles 25 to 50. Only 20 points fit between 80 and 100, and the other 30 are
        // reported as excess.
        target.Recover(25 * One, 0, target.Entity);

        Assert.Equal((20 * One, 30 * One), reported);
    }

    /// <summary>
    /// Suffer, death and recover come from the target, and damage, cure and kill from the attacker.
    /// Most callbacks are replaced here, but DamageCallback is a collection, so a second call for
    /// the same attacker would log its damage twice.
    /// </summary>
    private void LogEvents(ComGameUnit attacker, ComGameUnit target)
    {
        target.SufferCallback = (_, _, ref _) => _events.Add("suffer");
        target.DeathCallback = (_, _) => _events.Add("death");
        target.RecoverCallback = (_, _, _, _, _) => _events.Add("recover");
        attacker.DamageCallback.Add((_, _, ref _) => _events.Add("damage"));
        attacker.CureCallback = (_, _, _, _, _) => _events.Add("cure");
        attacker.KillCallback = (_, _) => _events.Add("kill");
    }
}
