namespace Skirmish.Battle.Tests;

public sealed class HitTests : BattleFixture
{
    private const uint Unit = 900101;
    private const uint Bullet = 900102;
    private const long One = FixedMath.One;

    private readonly List<string> _news = [];

    public HitTests()
    {
        Define(Unit, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComGameUnit>(new ResMetaGameUnit { MaxHp = 100 * One }));
        Define(Bullet, Com<ComTransform2D>());
    }

    /// <summary>A hit on a unit, in whole points, and what it leaves.</summary>
    public sealed record Hit(string Name, long Point, long Damage, long Hp)
    {
        public DamageType Type { get; init; } = DamageType.Physical;
        public bool CanKill { get; init; } = true;
        public long StartHp { get; init; } = 100;
        public long SufferRatio { get; init; } = 1;
        public ComGameUnit.AttackModifier? Modifier { get; init; }

        /// <summary>The newest last.</summary>
        public long[] Shields { get; init; } = [];
        public long[] ShieldsLeft { get; init; } = [];
        public string News { get; init; } = "suffer damage";

        public override string ToString() => Name;
    }

    public static TheoryData<Hit> Hits =>
    [
        new("plain", 30, 30, 70),
        new("twice as vulnerable", 30, 60, 40) { SufferRatio = 2 },
        new("real damage passes ratio and shields", 30, 30, 70) { Type = DamageType.Real, SufferRatio = 2, Shields = [50], ShieldsLeft = [50] },
        new("a shield breaks, the rest comes through", 30, 60, 90)
        {
            SufferRatio = 2, Shields = [50], ShieldsLeft = [0], News = "shield suffer damage",
        },
        new("the newest shield goes first", 40, 40, 100) { Shields = [20, 30], ShieldsLeft = [10, 0], News = "shield suffer damage" },
        new("an empty shield is passed over", 40, 40, 80) { Shields = [20, 0], ShieldsLeft = [0, 0], News = "shield suffer damage" },
        new("overkill does not count", 200, 100, 0) { News = "suffer damage death kill" },
        new("a modifier makes it real after the ratio", 30, 60, 40)
        {
            SufferRatio = 2, Shields = [50], ShieldsLeft = [50], Modifier = (_, ref info) => info.DamageType = DamageType.Real,
        },
        new("a modifier turns it into healing", 30, -30, 80)
        {
            StartHp = 50, Modifier = (_, ref info) => info.Damage = -info.Damage, News = "cure recover",
        },
        new("a modifier takes it away", 30, 0, 100) { Modifier = (_, ref info) => info.Damage = 0, News = "" },
        new("who is dying suffers, but dies no more", 30, 0, 0) { StartHp = 0 },
    ];

    [Theory]
    [MemberData(nameof(Hits))]
    public void A_hit_passes_ratio_modifiers_and_shields_in_this_order(Hit hit)
    {
        var attacker = Create(Unit, camp: 2);
        var target = Create(Unit).Unit!;
        var shields = hit.Shields.Select(val => new HpShield { Val = val * One, UseOutCallback = () => _news.Add("shield") }).ToList();
        shields.ForEach(target.AddHpShield);
        target.HpAttr.SetBaseValue(hit.StartHp * One, null);
        target.Entity.Attr.InitAttrAttr(AttrType.DamageSufferRatio, hit.SufferRatio * One);
        target.BeAttackModifiers = hit.Modifier;
        Listen(attacker.Unit!, target);

        var info = new AttackInfo { AttackPoint = hit.Point * One, DamageType = hit.Type, Attacker = attacker, CanKill = hit.CanKill };
        target.BeAttack(ref info);

        Assert.Equal(
            (hit.Damage * One, hit.Hp * One, hit.News),
            (info.Damage, target.HpAttr.Value, string.Join(' ', _news)));
        Assert.Equal(hit.ShieldsLeft, shields.Select(shield => shield.Val / One));
        Assert.Equal(shields.Sum(shield => shield.Val), target.ShieldVal);
        Assert.Equal(AttackFlag.SpecialAttack, info.AtkFlag);
    }

    [Fact]
    public void A_hit_that_may_not_kill_leaves_the_last_point()
    {
        var target = Create(Unit).Unit!;
        var info = new AttackInfo { AttackPoint = 200 * One };
        target.BeAttack(ref info);
        target.ReduceHp(50 * One, canDeath: false, null);

        Assert.Equal((100 * One - 1, 1, true), (info.Damage, target.HpAttr.Value, target.IsAlive));
    }

    [Fact]
    public void An_untouchable_unit_hears_nothing_of_a_hit()
    {
        var target = Create(Unit).Unit!;
        target.Entity.Abnormity.Add(EntityAbnormityType.IgnoreDamage);
        target.BeAttackModifiers = (_, ref _) => _news.Add("modifier");
        Listen(target, target);
        var info = new AttackInfo { AttackPoint = 30 * One, CanKill = true };
        target.BeAttack(ref info);

        Assert.Equal((100 * One, 0, 0), (target.HpAttr.Value, _news.Count, target.LastBeAttackFrame));
    }

    [Fact]
    public void Hits_count_for_the_whole_owner_chain_but_only_its_end_modifies_them()
    {
        var hero = Create(Unit, camp: 2).Unit!;
        var creature = Create(Unit, camp: 2).Unit!;
        var bullet = Create(Bullet, camp: 2);
        bullet.DirectOwner = creature.Entity;
        creature.Entity.DirectOwner = hero.Entity;
        foreach (var unit in new[] { hero, creature })
        {
            unit.HpAttr.SetBaseValue(50 * One, null);
            unit.Entity.Attr.InitAttrAttr(AttrType.PhysicalHpStealRatio, One / 2);
            unit.AttackModifiers = (_, ref info) => info.Damage += unit == hero ? 10 * One : 1000 * One;
        }

        Run(1);
        var target = Create(Unit).Unit!;
        var info = new AttackInfo { AttackPoint = 20 * One, DamageType = DamageType.Physical, Attacker = bullet, CanKill = true };
        target.BeAttack(ref info);

        Assert.Equal(30 * One, info.Damage);
        Assert.Equal((65 * One, 65 * One), (hero.HpAttr.Value, creature.HpAttr.Value));
        Assert.Equal((creature, 1), (target.LastAttacker.Value, target.LastBeAttackFrame));
    }

    [Fact]
    public void A_unit_dies_once_though_its_own_death_hurts_it()
    {
        var target = Create(Unit).Unit!;
        Listen(target, target);
        target.DeathCallback += (_, _) => target.ReduceHp(200 * One, canDeath: true, null);
        target.GoDie(DeathReason.Logic, target.Entity);

        Assert.Equal("death kill", string.Join(' ', _news));
    }

    [Fact]
    public void Hits_that_answer_each_other_come_to_an_end()
    {
        var (one, other) = (Create(Unit).Unit!, Create(Unit, camp: 2).Unit!);
        Answer(one, other);
        Answer(other, one);
        Strike(one, other);

        Assert.True(one.IsAlive && other.IsAlive);

        // Twice: each round has twice as many.
        static void Answer(ComGameUnit one, ComGameUnit other)
        {
            one.SufferCallback += (_, _, ref _) => Strike(other, one);
            one.SufferCallback += (_, _, ref _) => Strike(other, one);
        }

        static void Strike(ComGameUnit target, ComGameUnit attacker)
        {
            var info = new AttackInfo { AttackPoint = 1, Attacker = attacker.Entity };
            target.BeAttack(ref info);
        }
    }

    [Fact]
    public void Healing_beyond_the_maximum_is_reported_as_such()
    {
        var target = Create(Unit).Unit!;
        target.HpAttr.SetBaseValue(80 * One, null);
        target.Entity.Attr.InitAttrAttr(AttrType.HpRecoverRatio, 2 * One);
        (long, long) reported = default;
        target.RecoverCallback = (_, _, _, healed, over) => reported = (healed, over);
        target.Recover(25 * One, 0, target.Entity);

        Assert.Equal((20 * One, 30 * One), reported);
    }

    private void Listen(ComGameUnit attacker, ComGameUnit target)
    {
        target.SufferCallback = (_, _, ref _) => _news.Add("suffer");
        target.DeathCallback = (_, _) => _news.Add("death");
        target.RecoverCallback = (_, _, _, _, _) => _news.Add("recover");
        attacker.DamageCallback.Add((_, _, ref _) => _news.Add("damage"));
        attacker.CureCallback = (_, _, _, _, _) => _news.Add("cure");
        attacker.KillCallback = (_, _) => _news.Add("kill");
    }
}
