/*
 * Tests single crystals on one fighter, without rune pages. AddCrystal creates a crystal and
 * attaches it to the fighter, and the tests then hit units or call the player's callbacks directly
 * to set it off. Crystals with delays, cooldowns or conditions also need RunCrystals, which
 * updates them by hand after each frame of 40 ms. Setting a crystal's Entity to null detaches it,
 * which must take its effect away. The trigger count is shared by the crystals that a test adds.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The effects of crystals on a fighter at (5, 5).</summary>
public sealed class CrystalTests : SkillFixture
{
    private readonly BattlePlayer _player;
    private int _triggerCount;

    public CrystalTests()
    {
        _player = AddPlayer(1, 1);
        Fighter = Context.EntityMgr.CreateEntity(new() { ResId = Unit, OwnerPlayer = _player, CampId = 1, Pos = new(5 * One, 5 * One) })!;
    }

    private Entity Fighter { get; }

    /// <summary>
    /// The attack ratio in whole percent, where 100 means no bonus.
    /// </summary>
    private long Attack => Fighter.Attr.GetAttrValue(AttrType.AttackPointRatio) * 100 / One;

    [Fact]
    public void A_bonus_for_kills_is_kept_while_the_crystal_is_detached_and_lost_at_death()
    {
        var crystal = AddCrystal<CrystalKillAttrGrow>(new CrystalKillAttrGrowMeta
        {
            AttrType = AttrType.AttackPointRatio, ChangeVal = One / 10, MaxLvl = 5,
        });
        _player.KillCallback!(_player, _player);
        _player.AssistCallback!(_player, _player);
        // The kill and the assist bring three levels together, each worth 10%, but trigger the
        // crystal twice.
        Assert.Equal((130, 3, 2), (Attack, crystal.StateLvl, _triggerCount));

        crystal.Entity = null;
        Assert.Equal((100, 3), (Attack, crystal.StateLvl));
        crystal.Entity = Fighter;
        _player.KillCallback!(_player, _player);
        _player.KillCallback!(_player, _player);
        // The level was kept while detached, so two more kills lead from 3 to the maximum of 5.
        Assert.Equal((150, 5), (Attack, crystal.StateLvl));

        _player.DeathCallback!(_player, null);
        Assert.Equal((100, CrystalState.Inactive), (Attack, crystal.State));
    }

    /// <summary>
    /// Low health and being unhurt are worth 50 each, and an enemy nearby 10. At first only
    /// "unhurt" applies: 150. After the hit, low health and the enemy give 160, and 400 ms later
    /// "unhurt" returns: 210. Death leaves the enemy's 10.
    /// </summary>
    [Fact]
    public void Conditional_changes_of_attributes_end_with_their_condition()
    {
        AttrChgItem[] attackBonus = [new() { AttrType = AttrType.AttackPointRatio, ChangeVal = One / 2 }];
        var lowHealth = AddCrystal<CrystalAttrChgByAttr>(new CrystalAttrChgByAttrMeta
        {
            Items = attackBonus, Ratio = true, CmpVal = 300_000,
        });
        var unhurt = AddCrystal<CrystalNoHurtAttrChg>(new CrystalNoHurtAttrChgMeta { Items = attackBonus, DelayMs = 400 });
        var nearbyEnemies = AddCrystal<CrystalChgAttrByEntCnt>(new CrystalChgAttrByEntCntMeta
        {
            Radius = 3 * One, Camp = CampCheckType.EnemyCamp, AttrType = AttrType.AttackPointRatio, ChangeVal = One / 10,
        });
        RunCrystals(1, lowHealth, unhurt, nearbyEnemies);
        Assert.Equal(150, Attack);

        var enemy = CreateUnit(6, 5);
        Run(1);
        Hit(Fighter, enemy, 800);
        RunCrystals(1, lowHealth, unhurt, nearbyEnemies);
        Assert.Equal(160, Attack);
        RunCrystals(10, lowHealth, unhurt, nearbyEnemies);
        Assert.Equal(210, Attack);

        Fighter.Unit!.GoDie(DeathReason.Hp, null);
        RunCrystals(1, lowHealth, unhurt, nearbyEnemies);
        Assert.Equal(110, Attack);
        nearbyEnemies.Entity = null;
        Assert.Equal(100, Attack);
    }

    [Fact]
    public void CrystalAttackShield_blocks_one_attack_per_cooldown()
    {
        var shield = AddCrystal<CrystalAttackShield>(new CrystalAttackShieldMeta { CdMs = 400 });
        var enemy = CreateUnit(20, 5);
        Hit(Fighter, enemy, 1, type: DamageType.Real);
        Hit(Fighter, enemy, 100);
        Hit(Fighter, enemy, 10);
        // Real damage of 1 passes and does not use up the shield. The 100 is blocked, and the 10
        // falls into the cooldown: 1 + 10 = 11.
        Assert.Equal((11, CrystalState.Cooldown, "1", 1), (GetLostHp(Fighter), shield.State, shield.RatioText, _triggerCount));

        RunCrystals(10, shield);
        Hit(Fighter, enemy, 100);
        Assert.Equal(11, GetLostHp(Fighter));
    }

    /// <summary>
    /// The attacker stands at x = 5, so the distances are 0, 6, 12 and 20. The damage has doubled
    /// at 12 and does not grow any further.
    /// </summary>
    [Theory]
    [InlineData(5, 100)]
    [InlineData(11, 125)]
    [InlineData(17, 200)]
    [InlineData(25, 200)]
    public void CrystalAttackModifyByDist_increases_the_damage_with_the_distance(int x, long damage)
    {
        AddCrystal<CrystalAttackModifyByDist>(new CrystalAttackModifyByDistMeta());
        var victim = CreateUnit(x, 5);
        Hit(victim, Fighter, 100);
        Assert.Equal(damage, GetLostHp(victim));
    }

    [Fact]
    public void The_crystals_of_a_group_are_attached_and_detached_together()
    {
        var group = AddCrystal<CrystalFunctionGroup>(new CrystalFunctionGroupMeta
        {
            Items =
            [
                Level<CrystalAttackModify>(new CrystalAttackModifyMeta { AtkRatio = 2 * One }),
                Level<CrystalCastSkillFunction>(new CrystalCastSkillFunctionMeta { CdTimeMs = 5000, Fn = ReduceHp(7) }),
            ],
        });
        var victim = CreateUnit(20, 5);
        Hit(victim, Fighter, 100);
        Run(1);
        Fighter.Skill!.SkillCastCallback!(AddSkill<SkillEmpty>(owner: Fighter));
        Fighter.Skill.SkillCastCallback(AddSkill<SkillEmpty>(owner: Fighter));
        // The hit is doubled to 200. Two casts cost the fighter 7 only once because of the
        // cooldown, and that one trigger is passed on by the group.
        Assert.Equal((200, 7, 1), (GetLostHp(victim), GetLostHp(Fighter), _triggerCount));

        group.Entity = null;
        Hit(victim, Fighter, 100);
        // The second hit adds a plain 100, and the cast callback is empty again, so both members
        // were detached with the group.
        Assert.Equal((300, false), (GetLostHp(victim), Fighter.Skill.SkillCastCallback != null));
    }

    [Fact]
    public void CrystalRevive_prevents_one_death_per_cooldown()
    {
        var crystal = AddCrystal<CrystalRevive>(new ResCrystalRevive { CdMs = 400, DelayMs = 200, BuffId = Buff });
        var enemy = CreateUnit(20, 5);
        Hit(Fighter, enemy, 5000);
        // Health is 1 in raw fixed-point units, the smallest value above 0, and not one whole
        // point.
        Assert.Equal((true, 1, true), (Fighter.Unit!.IsAlive, Fighter.Unit.HpAttr.Value, Fighter.Buff.HasBuff(Buff)));
        // A second deadly hit during the delay must not kill either.
        Hit(Fighter, enemy, 5000);
        Assert.True(Fighter.Unit.IsAlive);

        RunCrystals(5, crystal);
        Assert.Equal((900, false), (GetLostHp(Fighter), Fighter.Buff.HasBuff(Buff)));
        // The cooldown starts once the delay is over. These 9 frames are 360 ms of its 400,
        // although 560 ms have passed since the first hit.
        RunCrystals(9, crystal);
        Assert.Equal(CrystalState.Cooldown, crystal.State);
        RunCrystals(1, crystal);
        Hit(Fighter, enemy, 5000);
        Assert.True(Fighter.Unit.IsAlive);
        RunCrystals(5, crystal);
        // The delay has ended and the new cooldown has just begun, so this hit kills.
        Hit(Fighter, enemy, 5000);
        Assert.False(Fighter.Unit.IsAlive);
    }

    [Fact]
    public void Two_CrystalRevive_prevent_two_deaths_one_after_the_other()
    {
        var meta = new ResCrystalRevive { CdMs = 4000, DelayMs = 200 };
        Crystal[] crystals = [AddCrystal<CrystalRevive>(meta), AddCrystal<CrystalRevive>(meta)];
        var enemy = CreateUnit(20, 5);
        // Each round, the first hit uses up one crystal and the second falls into its delay. Were
        // both crystals spent on the same hit, the fighter would already die in round two. By
        // round three both are still in their cooldown of 4000 ms.
        foreach (var isAlive in (bool[])[true, true, false])
        {
            Hit(Fighter, enemy, 5000);
            Hit(Fighter, enemy, 5000);
            Assert.Equal(isAlive, Fighter.Unit!.IsAlive);
            RunCrystals(5, crystals);
        }
    }

    [Fact]
    public void CrystalAuras_gives_its_buff_to_nearby_team_mates_at_its_interval()
    {
        var teamMate = CreateUnit(6, 5, camp: 1);
        var aura = AddCrystal<CrystalAuras>(new CrystalAurasMeta { Radius = 2 * One, Camp = CampCheckType.SelfCamp, BuffId = Buff });
        Run(1);
        RunCrystals(2, aura);
        Assert.False(teamMate.Buff.HasBuff(Buff));
        RunCrystals(1, aura);
        Assert.True(teamMate.Buff.HasBuff(Buff));
    }

    [Fact]
    public void A_fighter_cannot_act_until_CrystalRevive_has_revived_it()
    {
        // Uses the meta of a real record, so its delay and restored health come from the tables.
        var candleMeta = ResMetaManager<CrystalRes>.Instance.GetRes(23)!.LvlRes[0].Meta!;
        var crystal = AddCrystal<CrystalRevive>(candleMeta);
        var hedge = AddCrystal<CrystalTerrainBuff>(new CrystalTerrainBuffMeta
        {
            Mask = PhysicsLayer.Unit, Radius = 2 * One, BuffId = Buff,
        });
        var enemy = CreateUnit(6, 5);
        RunCrystals(1, crystal, hedge);
        Hit(Fighter, enemy, 5000);
        // None of the three actions may be possible while the fighter waits to be revived.
        Assert.False(Fighter.Abnormity.CheckCanMove() || Fighter.Abnormity.CheckCanAttack() || Fighter.Abnormity.CheckCanSkill());

        RunCrystals(40, crystal, hedge);
        // The enemy is 1 away, within the radius of 2, so the other crystal's buff must be there
        // after the revival.
        Assert.True(Fighter.Buff.HasBuff(Buff));
        Assert.True(Fighter.Abnormity.CheckCanMove() && Fighter.Abnormity.CheckCanAttack() && Fighter.Abnormity.CheckCanSkill());
        Assert.Equal((UnitState.Alive, 150 * One), (Fighter.Unit!.UnitState, Fighter.Unit.HpAttr.Value));
    }

    /// <summary>
    /// The crystal is initialized and its callback connected before it gets its entity, so a
    /// trigger during attachment would be counted too.
    /// </summary>
    private T AddCrystal<T>(object meta)
        where T : Crystal, new()
    {
        var crystal = new T();
        crystal.Initialize(_player, Level<T>(meta), 0);
        crystal.TriggerCallback += () => _triggerCount++;
        crystal.Entity = Fighter;
        return crystal;
    }

    private static CrystalLevelRes Level<T>(object meta)
        where T : Crystal
    {
        var level = new CrystalLevelRes();
        level.SetType(typeof(T));
        level.Meta = meta;
        return level;
    }

    /// <summary>
    /// The frame runs first, then the crystals are updated in the given order. Crystals that are
    /// not passed do not advance here, so their delays and cooldowns would stand still.
    /// </summary>
    private void RunCrystals(int frames, params Crystal[] crystals)
    {
        for (var i = 0; i < frames; i++)
        {
            Run(1);
            foreach (var crystal in crystals)
                crystal.UpdateFrame();
        }
    }
}
