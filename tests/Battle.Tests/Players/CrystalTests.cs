namespace Skirmish.Battle.Tests;

/// <summary>Runes at work on a hero at (5, 5).</summary>
public sealed class CrystalTests : SkillFixture
{
    private readonly BattlePlayer _player;
    private int _flashes;

    public CrystalTests()
    {
        _player = AddPlayer(1, 1);
        Hero = Context.EntityMgr.CreateEntity(new() { ResId = Kind, OwnerPlayer = _player, CampId = 1, Pos = new(5 * One, 5 * One) })!;
    }

    private Entity Hero { get; }

    private long Attack => Hero.Attr.GetAttrValue(AttrType.AttackPointRatio) * 100 / One;

    [Fact]
    public void Kills_are_earned_until_death_and_survive_another_page()
    {
        var rune = Wear<CrystalKillAttrGrow>(new CrystalKillAttrGrowMeta { AttrType = AttrType.AttackPointRatio, ChangeVal = One / 10, MaxLvl = 5 });
        _player.KillCallback!(_player, _player);
        _player.AssistCallback!(_player, _player);
        Assert.Equal((130, 3, 2), (Attack, rune.StateLvl, _flashes));

        rune.Entity = null;
        Assert.Equal((100, 3), (Attack, rune.StateLvl));
        rune.Entity = Hero;
        _player.KillCallback!(_player, _player);
        _player.KillCallback!(_player, _player);
        Assert.Equal((150, 5), (Attack, rune.StateLvl));

        _player.DeathCallback!(_player, null);
        Assert.Equal((100, CrystalState.Inactive), (Attack, rune.State));
    }

    [Fact]
    public void What_lasts_while_something_is_so_ends_with_it()
    {
        AttrChgItem[] more = [new() { AttrType = AttrType.AttackPointRatio, ChangeVal = One / 2 }];
        var weak = Wear<CrystalAttrChgByAttr>(new CrystalAttrChgByAttrMeta { Items = more, Ratio = true, CmpVal = 300_000 });
        var calm = Wear<CrystalNoHurtAttrChg>(new CrystalNoHurtAttrChgMeta { Items = more, DelayMs = 400 });
        var crowd = Wear<CrystalChgAttrByEntCnt>(new CrystalChgAttrByEntCntMeta
        {
            Radius = 3 * One, Camp = CampCheckType.EnemyCamp, AttrType = AttrType.AttackPointRatio, ChangeVal = One / 10,
        });
        Pass(1, weak, calm, crowd);
        Assert.Equal(150, Attack);

        var enemy = Stand(6, 5);
        Run(1);
        Hit(Hero, enemy, 800);
        Pass(1, weak, calm, crowd);
        Assert.Equal(160, Attack);
        Pass(10, weak, calm, crowd);
        Assert.Equal(210, Attack);

        Hero.Unit!.GoDie(DeathReason.Hp, null);
        Pass(1, weak, calm, crowd);
        Assert.Equal(110, Attack);
        crowd.Entity = null;
        Assert.Equal(100, Attack);
    }

    [Fact]
    public void A_shield_swallows_one_hit_in_a_while()
    {
        var shield = Wear<CrystalAttackShield>(new CrystalAttackShieldMeta { CdMs = 400 });
        var enemy = Stand(20, 5);
        Hit(Hero, enemy, 1, type: DamageType.Real);
        Hit(Hero, enemy, 100);
        Hit(Hero, enemy, 10);
        Assert.Equal((11, CrystalState.Cooldown, "1", 1), (Lost(Hero), shield.State, shield.RatioText, _flashes));

        Pass(10, shield);
        Hit(Hero, enemy, 100);
        Assert.Equal(11, Lost(Hero));
    }

    [Theory]
    [InlineData(5, 100)]
    [InlineData(11, 125)]
    [InlineData(17, 200)]
    [InlineData(25, 200)]
    public void The_farther_the_harder(int x, long damage)
    {
        Wear<CrystalAttackModifyByDist>(new CrystalAttackModifyByDistMeta());
        var victim = Stand(x, 5);
        Hit(victim, Hero, 100);
        Assert.Equal(damage, Lost(victim));
    }

    [Fact]
    public void A_group_acts_and_leaves_as_one()
    {
        var group = Wear<CrystalFunctionGroup>(new CrystalFunctionGroupMeta
        {
            Items =
            [
                Level<CrystalAttackModify>(new CrystalAttackModifyMeta { AtkRatio = 2 * One }),
                Level<CrystalCastSkillFunction>(new CrystalCastSkillFunctionMeta { CdTimeMs = 5000, Fn = Cost(7) }),
            ],
        });
        var victim = Stand(20, 5);
        Hit(victim, Hero, 100);
        Run(1);
        Hero.Skill!.SkillCastCallback!(Give<SkillEmpty>(owner: Hero));
        Hero.Skill.SkillCastCallback(Give<SkillEmpty>(owner: Hero));
        Assert.Equal((200, 7, 1), (Lost(victim), Lost(Hero), _flashes));

        group.Entity = null;
        Hit(victim, Hero, 100);
        Assert.Equal((300, false), (Lost(victim), Hero.Skill.SkillCastCallback != null));
    }

    [Fact]
    public void Death_is_put_off_once_and_then_needs_its_time()
    {
        var rune = Wear<CrystalRevive>(new ResCrystalRevive { CdMs = 400, DelayMs = 200, BuffId = Buff });
        var enemy = Stand(20, 5);
        Hit(Hero, enemy, 5000);
        Assert.Equal((true, 1, true), (Hero.Unit!.IsAlive, Hero.Unit.HpAttr.Value, Hero.Buff.HasBuff(Buff)));
        Hit(Hero, enemy, 5000);
        Assert.True(Hero.Unit.IsAlive);

        Pass(5, rune);
        Assert.Equal((900, false), (Lost(Hero), Hero.Buff.HasBuff(Buff)));
        Pass(9, rune);
        Assert.Equal(CrystalState.Cooldown, rune.State);
        Pass(1, rune);
        Hit(Hero, enemy, 5000);
        Assert.True(Hero.Unit.IsAlive);
        Pass(5, rune);
        Hit(Hero, enemy, 5000);
        Assert.False(Hero.Unit.IsAlive);
    }

    [Fact]
    public void An_aura_reaches_those_around_in_its_beat()
    {
        var friend = Stand(6, 5, camp: 1);
        var aura = Wear<CrystalAuras>(new CrystalAurasMeta { Radius = 2 * One, Camp = CampCheckType.SelfCamp, BuffId = Buff });
        Run(1);
        Pass(2, aura);
        Assert.False(friend.Buff.HasBuff(Buff));
        Pass(1, aura);
        Assert.True(friend.Buff.HasBuff(Buff));
    }

    [Fact]
    public void Whoever_is_saved_from_a_death_lies_still_until_he_gets_up()
    {
        var candle = ResMetaManager<CrystalRes>.Instance.GetRes(23)!.LvlRes[0].Meta!;
        var rune = Wear<CrystalRevive>(candle);
        var hedge = Wear<CrystalTerrainBuff>(new CrystalTerrainBuffMeta { Mask = PhysicsLayer.Unit, Radius = 2 * One, BuffId = Buff });
        var enemy = Stand(6, 5);
        Pass(1, rune, hedge);
        Hit(Hero, enemy, 5000);
        Assert.False(Hero.Abnormity.CheckCanMove() || Hero.Abnormity.CheckCanAttack() || Hero.Abnormity.CheckCanSkill());

        Pass(40, rune, hedge);
        Assert.True(Hero.Buff.HasBuff(Buff));
        Assert.True(Hero.Abnormity.CheckCanMove() && Hero.Abnormity.CheckCanAttack() && Hero.Abnormity.CheckCanSkill());
        Assert.Equal((UnitState.Alive, 150 * One), (Hero.Unit!.UnitState, Hero.Unit.HpAttr.Value));
    }

    private T Wear<T>(object meta)
        where T : Crystal, new()
    {
        var rune = new T();
        rune.Initialize(_player, Level<T>(meta), 0);
        rune.TriggerCallback += () => _flashes++;
        rune.Entity = Hero;
        return rune;
    }

    private static CrystalLevelRes Level<T>(object meta)
        where T : Crystal
    {
        var level = new CrystalLevelRes();
        level.SetType(typeof(T));
        level.Meta = meta;
        return level;
    }

    private void Pass(int frames, params Crystal[] runes)
    {
        for (var i = 0; i < frames; i++)
        {
            Run(1);
            foreach (var rune in runes)
                rune.UpdateFrame();
        }
    }
}
