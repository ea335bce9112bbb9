namespace Skirmish.Battle.Tests;

public sealed class PassiveSkillTests() : SkillFixture(Draw([.. Enumerable.Repeat(".......%&.....................", 20)]))
{
    private const uint Sequence = 900207;

    [Theory]
    [InlineData(AttackFlag.None, DamageType.Physical, 100)]
    [InlineData(AttackFlag.Crit, DamageType.Physical, 50)]
    [InlineData(AttackFlag.Crit, DamageType.Real, 100)]
    public void SkillAttackModify_only_changes_matching_attacks(AttackFlag flag, DamageType type, long damage)
    {
        var victim = CreateUnit(20);
        AddSkill<SkillAttackModify>(new SkillAttackModifyMeta { AtkFlag = AttackFlag.Crit, AtkRatio = One / 2 });
        Hit(victim, Caster, 100, flag, type);
        Assert.Equal(damage, GetLostHp(victim));
    }

    [Theory]
    [InlineData(0, 200_000, 100, 0)]
    [InlineData(3, 200_000, 40, 20)]
    [InlineData(2, 600_000, 0, 50)]
    public void Entities_that_were_created_by_skills_share_the_damage(int helperCount, long ratio, long casterDamage, long helperDamage)
    {
        AddSkill<SkillShareDamageBySkillEntity>(new SkillShareDamageBySkillEntityMeta { ShareRatio = ratio });
        var helpers = Enumerable.Range(0, helperCount).Select(i => CreateUnit(6, i, camp: 1)).ToList();
        helpers.ForEach(Caster.Skill!.EntityGroup.AddEntity);
        Hit(Caster, CreateUnit(20), 100);
        Assert.Equal(casterDamage, GetLostHp(Caster));
        Assert.All(helpers, helper => Assert.Equal(helperDamage, GetLostHp(helper)));
    }

    [Fact]
    public void An_input_during_the_cooldown_is_not_cast_later()
    {
        var skills = Caster.Skill!;
        var passive = AddSkill<SkillOocBuff>(new SkillOocBuffMeta { BuffResId = Buff }, cdMs: 5000);
        var active = AddSkill<SkillSpecialWeaponBullet>(new SkillSpecialWeaponBulletMeta());
        skills.SetSlotDefault(0, active);
        active.ResetState(enterCd: true);
        Run(2);
        Assert.Equal((SkillState.Using, SkillState.Cooldown), (passive.State, active.State));
        skills.ProcessInput(new() { Type = SkillInputType.Release, DirAxis = Vector2d.Right });
        RunMs(2000);
        Hit(Caster, CreateUnit(20), 1);
        Run(2);
        Assert.Equal((SkillState.Cooldown, SkillState.Ready), (passive.State, active.State));
    }

    [Fact]
    public void Passive_skills_run_functions_on_their_events()
    {
        var enemy = CreateUnit(7);
        Run(1);
        AddSkill<SkillBeAttackedCastSkillFunction>(new SkillBeAttackedCastSkillFunctionMeta
        {
            AtkFlag = AttackFlag.Crit,
            TriggerProbability = One,
            Funcs = ReduceHp(1),
        });
        AddSkill<SkillHurtFunction>(new SkillHurtFunctionMeta { Fns = ReduceHp(10) });
        Hit(Caster, enemy, 0);
        Assert.Equal(0, GetLostHp(Caster));
        Hit(Caster, enemy, 100);
        Hit(Caster, enemy, 100, AttackFlag.Crit);
        Assert.Equal(211, GetLostHp(Caster));

        AddSkill<SkillCastSkillFunction>(new SkillCastSkillFunctionMeta { Funcs = ReduceHp(2) });
        Press(AddSkill<SkillSpecialWeaponBullet>(new SkillSpecialWeaponBulletMeta()));
        Assert.Equal(213, GetLostHp(Caster));

        AddSkill<SkillAreaDeathCastFunction>(new SkillAreaDeathCastFunctionMeta { Radius = 2 * One, Funcs = ReduceHp(3) });
        CreateUnit(12).Unit!.GoDie(DeathReason.Hp, Caster);
        Assert.Equal(213, GetLostHp(Caster));
        enemy.Unit!.GoDie(DeathReason.Hp, Caster);
        Assert.Equal(216, GetLostHp(Caster));
    }

    /// <summary>The event is the kill of a fighter (k), an assist (a), or the kill of a monster (m).</summary>
    [Theory]
    [InlineData('k', UnitTypeFlag.Role, KillTypeFlag.All, true, true)]
    [InlineData('k', (UnitTypeFlag)0, KillTypeFlag.Assist, false, false)]
    [InlineData('a', UnitTypeFlag.Role, KillTypeFlag.Assist, false, true)]
    [InlineData('a', UnitTypeFlag.Role, KillTypeFlag.Kill, false, false)]
    [InlineData('m', UnitTypeFlag.Monster, KillTypeFlag.All, true, false)]
    [InlineData('m', UnitTypeFlag.Role, KillTypeFlag.All, false, false)]
    public void Skills_run_functions_on_matching_victims_of_kills_and_assists(
        char eventType, UnitTypeFlag victims, KillTypeFlag type, bool unit, bool player)
    {
        const uint Fighter = 900209, OtherBuff = 900208;
        Save(OtherBuff, new BuffRes { ResId = OtherBuff, Acts = [new() { LifeTimeMs = 0 }] });
        Define(
            Fighter, Com<ComTransform2D>(), Com<ComPhysics2D>(CircleBody(PhysicsLayer.Unit)), Com<ComMovement>(), Com<ComPlayerUnit>(),
            Com<ComSkill>(new SkillResMeta()));
        var (winner, loser) = (AddPlayer(1, 1, Fighter), AddPlayer(2, 2, Fighter));
        winner.RandomChangeValidRole();
        loser.RandomChangeValidRole();
        var (killer, victim) = (winner.RoleEntity!, eventType == 'm' ? CreateUnit(7) : loser.RoleEntity!);
        Run(1);
        AddSkill<SkillKillUnitFunc>(new SkillKillUnitFuncMeta { UnitFlag = victims, Funcs = Mark(Buff) }, owner: killer);
        AddSkill<SkillKillAssistPlayerFunc>(
            new SkillKillAssistPlayerFuncMeta { KillType = type, Funcs = Mark(OtherBuff) }, owner: killer);

        if (eventType == 'a')
            winner.AssistCallback?.Invoke(winner, loser);
        else
            victim.Unit!.GoDie(DeathReason.Hp, killer);

        Assert.Equal((unit, player), (victim.Buff.HasBuff(Buff), victim.Buff.HasBuff(OtherBuff)));

        static FunctionRes[] Mark(uint buff) => [Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = buff })];
    }

    [Fact]
    public void SkillCountTriggerPassiveSkill_runs_after_the_given_number_of_triggers()
    {
        SaveSequence(200);
        Save(Buff, new BuffRes { ResId = Buff, Acts = [new() { LifeTimeMs = 0 }, new() { LifeTimeMs = 0 }] });
        var skill = AddSkill<SkillCountTriggerPassiveSkill>(new SkillCountTriggerPassiveSkillMeta
        {
            FcId = Sequence,
            TriggerCnt = 3,
            BuffResId = Buff,
        });
        skill.Trigger(2);
        Run(2);
        Assert.Equal((SkillState.Ready, 2), (skill.State, Caster.Buff.GetBuff(Buff)!.Lvl));
        skill.Trigger(2);
        Run(1);
        Assert.Equal((SkillState.Using, false), (skill.State, Caster.Buff.HasBuff(Buff)));
        RunMs(2000);
        Assert.Equal((SkillState.Ready, 1), (skill.State, (int)GetLostHp(Caster)));
    }

    [Fact]
    public void SkillDeathExplode_damages_nearby_enemies_once_per_cooldown()
    {
        var (near, far) = (CreateUnit(6), CreateUnit(9));
        Run(1);
        AddSkill<SkillDeathExplode>(cdMs: 60_000, meta: new SkillDeathExplodeMeta
        {
            ExplodeDelayMs = 400,
            Radius = 2 * One,
            MoveSpeedRatio = 2 * One,
            Func = ReduceHp(50),
        });
        Caster.Unit!.GoDie(DeathReason.Hp, null);
        Run(5);
        Assert.Equal((UnitState.Dying, 80, 0), (Caster.Unit.UnitState, Speed, GetLostHp(near)));
        Run(6);
        Assert.Equal((UnitState.Dead, 40), (Caster.Unit.UnitState, Speed));
        Assert.Equal((50, 0), (GetLostHp(near), GetLostHp(far)));

        Caster.Unit.Revive(One);
        Run(2);
        Caster.Unit.GoDie(DeathReason.Hp, null);
        Assert.Equal(UnitState.Dead, Caster.Unit.UnitState);
        Assert.False(Caster.Abnormity.Check(EntityAbnormityType.IgnoreCollision));
    }

    [Fact]
    public void SkillDeathFunctionSeq_extends_the_death_until_its_sequence_ends()
    {
        SaveSequence(400);
        AddSkill<SkillDeathFunctionSeq>(new SkillDeathFunctionSeqMeta { SeqId = Sequence });
        AddSkill<SkillDeathTrigger>(new SkillDeathTriggerMeta { Fns = [Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Buff })] });
        var killer = CreateUnit(7);
        Run(1);
        Caster.Unit!.GoDie(DeathReason.Hp, killer);
        Assert.True(killer.Buff.HasBuff(Buff));
        Run(8);
        Assert.Equal(UnitState.Dying, Caster.Unit.UnitState);
        Run(4);
        Assert.Equal(UnitState.Dead, Caster.Unit.UnitState);
    }

    [Fact]
    public void SkillExtraView_reveals_nearby_bushes_while_its_owner_is_alive()
    {
        AddSkill<SkillExtraView>(new SkillExtraViewMeta());
        Run(2);
        Assert.Equal((true, false), (IsVisible(7), IsVisible(8)));
        Caster.Unit!.GoDie(DeathReason.Hp, null);
        Run(3);
        Assert.False(IsVisible(7));

        bool IsVisible(int x) => Map.IsGridVisable(Map.GetGrid(x, 10), 1);
    }

    /// <summary>A rebirth, for example, clears the buffs of a unit.</summary>
    [Fact]
    public void A_cleared_buff_is_added_again_while_the_condition_of_its_skill_is_met()
    {
        AssertIsAddedAgain(AddSkill<SkillHpBuff>(new SkillHpBuffMeta { BuffResId = Buff }));
        AssertIsAddedAgain(AddSkill<SkillConditionBuff>(new SkillConditionBuffMeta { Items = [new() { TBuffId = Buff }] }));

        void AssertIsAddedAgain(Skill skill)
        {
            Run(2);
            Caster.Buff.ClearRemovableBuffs();
            Run(2);
            Assert.True(Caster.Buff.HasBuff(Buff));
            Caster.Skill!.RemoveSkill(skill);
            Run(1);
            Assert.False(Caster.Buff.HasBuff(Buff));
        }
    }

    [Fact]
    public void A_unit_that_recovers_while_it_is_left_alone_also_does_so_after_its_revival()
    {
        AddSkill<SkillRecover>(new SkillRecoverMeta { BuffResId = Buff });
        Run(2);
        Caster.Unit!.GoDie(DeathReason.Hp, null);
        RunMs(3000);
        Caster.Unit.Revive(One / 2);
        Run(2);
        Assert.True(Caster.Buff.HasBuff(Buff));
    }

    [Fact]
    public void SkillPlayerCntChangeAttr_increases_an_attribute_with_the_number_of_enemies()
    {
        AddSkill<SkillPlayerCntChangeAttr>(new SkillPlayerCntChangeAttrMeta { AttrType = AttrType.AttackPointRatio });
        Run(1);
        Assert.Equal(One, Caster.Attr.GetAttrValue(AttrType.AttackPointRatio));
        foreach (var (id, camp) in ((uint, uint)[])[(1, 1), (2, 2), (3, 2)])
            AddPlayer(id, camp, Unit).RandomChangeValidRole();
        Run(1);
        Assert.InRange(Caster.Attr.GetAttrValue(AttrType.AttackPointRatio), 2_999_900, 3_000_100);
    }

    [Fact]
    public void SkillAutoReplaceFunctionSeq_shows_the_first_usable_skill_or_itself()
    {
        var other = SkillRecord<SkillSpecialWeaponBullet>(900208, new SkillSpecialWeaponBulletMeta(), 0);
        other.CastFilter = [Filter<TfHpRatio>(new TfHpRatioMeta { Co = ComparisonOperator.Less, Val = One / 2 })];
        Save(900208, other);
        var skill = AddSkill<SkillAutoReplaceFunctionSeq>(new SkillAutoReplaceFunctionSeqMeta { SkillId = [900208] });
        Caster.Skill!.SetSlotDefault(0, skill);
        Run(1);
        Assert.Same(skill, Caster.Skill.GetSkillBySlot(0));

        Hit(Caster, null, 600);
        Run(1);
        Assert.Equal(900208u, Caster.Skill.GetSkillBySlot(0)!.Res.ResId);
        Caster.Unit!.HpAttr.SetBaseValue(1000 * One, null);
        Run(1);
        Assert.Same(skill, Caster.Skill.GetSkillBySlot(0));

        Caster.DestroySelf();
        Run(1);
    }

    private static void SaveSequence(int ms)
    {
        var clip = Clip<FcExecFunction>(new FcExecFunctionMeta { Target = FsParamIndex.Param0, Fns = ReduceHp(1) });
        clip.DurationMs = ms;
        Save(Sequence, new FunctionSeqRes { ResId = Sequence, Clips = [clip] });
    }

    [Fact]
    public void A_removed_skill_no_longer_receives_damage_events()
    {
        const uint SkillId = 900209;
        var res = SkillRecord<SkillEmpty>(SkillId, null, cdMs: 60_000);
        res.DamageCumulationRatio = One;
        Save(SkillId, res);
        var enemy = CreateUnit(6);
        var before = Caster.Unit!.DamageCallback.Count;
        Caster.Skill!.AddSkill(SkillId, true);
        Assert.Equal(before + 1, Caster.Unit.DamageCallback.Count);

        Caster.Skill.RemoveSkill(SkillId);
        Run(2);
        Hit(enemy, Caster, 10);
        Assert.Equal(before, Caster.Unit.DamageCallback.Count);
    }
}
