namespace Skirmish.Battle.Tests;

/// <summary>Buffs of one action on the fighter at (5, 10), from a source at (9, 10).</summary>
public sealed class BuffReactionTests : SkillFixture
{
    private const uint Id = 900361;
    private const uint Club = 900362;
    private const uint Skill = 900363;

    private readonly Entity _source;

    public BuffReactionTests()
    {
        _source = Stand(9);
        FnNote.Notes.Clear();
    }

    private static FunctionRes[] Note => [Fn<FnNote>()];
    private static BuffActionRes Stun => Action<BaAbnormity>(new BaAbnormityMeta { Type = EntityAbnormityType.ForbidMove });
    private bool HasBuff => Caster.Buff.HasBuff(Id);

    // How far the fighter has come after five frames, in hundredths, and where it looks, in degrees.
    public static TheoryData<string, BuffActionRes, int, int> Moves => new()
    {
        { "pushed", Action<BaRelativeMove>(new BaRelativeMoveMeta { Speed = -5 * One, PauseMove = true }), -100, 180 },
        { "pulled at half its speed", Action<BaRelativeMove>(new BaRelativeMoveMeta { Speed = 0, SpeedRatio = One / 2 }), 40, 0 },
        { "attracted", Action<BaAttraction>(new BaAttractionMeta { Speed = 2 * One }), 40, 90 },
        { "attracted at once", Action<BaAttraction>(new BaAttractionMeta { Speed = 200 * One }), 400, 90 },
        { "taunted", Action<BaTaunt>(), 80, 0 },
    };

    [Theory]
    [MemberData(nameof(Moves))]
    public void A_buff_can_move_its_owner(string name, BuffActionRes action, int distance, int angle)
    {
        Arm(Caster);
        _source.Physics2D!.AddDisable();
        Caster.Transform2D.Angle = FixedMath.PiOver2;
        Put(action);
        Run(5);
        Assert.Equal((name, distance), (name, (int)((Caster.Transform2D.Pos.x - 5 * One + Math.Sign(distance)) / 10_000)));
        Assert.Equal(angle, (int)((FixedMath.FixRad2Deg(Caster.Transform2D.Angle) + One / 2) / One));

        Caster.Abnormity.Add(EntityAbnormityType.ForbidMove);
        var place = Caster.Transform2D.Pos;
        Run(2);
        Assert.Equal(place, Caster.Transform2D.Pos);
        Caster.Buff.RemoveBuff(Id);
        Assert.False(Caster.Abnormity.Check(EntityAbnormityType.PauseMove));
        Assert.Null(Caster.WeaponCtrl!.LockTarget.Value);
    }

    [Fact]
    public void Whoever_is_bound_to_the_source_goes_where_that_goes()
    {
        Put(Action<BaFollowPos>());
        Assert.Equal(5 * One, Caster.Transform2D.Pos.x);
        _source.Transform2D.Pos = new(12 * One, 8 * One);
        Assert.Equal(_source.Transform2D.Pos, Caster.Transform2D.Pos);

        Caster.Buff.RemoveBuff(Id);
        _source.Transform2D.Pos = Vector2d.One;
        Assert.Equal(12 * One, Caster.Transform2D.Pos.x);
    }

    // What four hits of 100 points take, one after the other.
    public static TheoryData<string, BuffActionRes, int[]> Guards => new()
    {
        { "the first three", Action<BaBeAttackModify>(new BaBeAttackModifyMeta { AtkRatio = One / 2, Cnt = 3 }), [50, 50, 50, 100] },
        { "other types only", Action<BaBeAttackModify>(new BaBeAttackModifyMeta { AtkRatio = 0, AtkType = DamageTypeMask.Magical }), [100, 100, 100, 100] },
        { "those of the source", Action<BaBeAttackModify>(new BaBeAttackModifyMeta { AtkRatio = 0, CheckSrc = true }), [0, 0, 0, 0] },
        { "from the front", Action<BaDirBeAttackModify>(new BaDirBeAttackModifyMeta { AtkRatio = 0 }), [0, 0, 0, 0] },
        { "from behind", Action<BaDirBeAttackModify>(new BaDirBeAttackModifyMeta { AtkRatio = 0, Invert = true }), [100, 100, 100, 100] },
        { "the attacker is healed", Action<BaHurtSrcRecover>(new BaHurtSrcRecoverMeta { RecoverRatio = One / 2 }), [100, 100, 100, 100] },
    };

    [Theory]
    [MemberData(nameof(Guards))]
    public void A_buff_can_change_hits_on_its_owner(string name, BuffActionRes action, int[] losses)
    {
        Put(action);
        _source.Unit!.ReduceHp(500 * One, true, null);
        var taken = losses.Select(_ =>
        {
            var before = Lost(Caster);
            Hit(Caster, _source, 100);
            return (int)(Lost(Caster) - before);
        });
        Assert.Equal(losses, taken);
        Assert.Equal((name, name == "the attacker is healed" ? 300 : 500), (name, Lost(_source)));
        Assert.Equal(name != "the first three", HasBuff);
    }

    [Fact]
    public void A_guard_looks_to_where_the_source_was()
    {
        Put(Action<BaDirBeAttackModify>(new BaDirBeAttackModifyMeta { AtkRatio = 0 }));
        _source.Transform2D.Pos = new(5 * One, 15 * One);
        Hit(Caster, _source, 100);
        Assert.Equal(100, Lost(Caster));

        Put();
        Hit(Caster, _source, 100);
        Assert.Equal(100, Lost(Caster));
    }

    [Fact]
    public void Nobody_dies_whose_buff_forbids_it()
    {
        Put(Action<BaBeAttackModify>(new BaBeAttackModifyMeta { ImmuneDeath = true, Cnt = 1 }));
        Hit(Caster, _source, 5000);
        Assert.True(Caster.Unit!.IsAlive);
        Hit(Caster, _source, 5000);
        Assert.False(Caster.Unit.IsAlive);
    }

    [Fact]
    public void A_buff_can_change_every_third_hit_of_its_owner_and_heal_it()
    {
        Put(
            Action<BaAttackModify>(new BaAttackModifyMeta { AtkRatio = 2 * One, LoopCnt = 3 }),
            Action<BaDamageRecover>(new BaDamageRecoverMeta { RecoverRatio = One / 10 }),
            Action<BaDamageTrigger>(new BaDamageTriggerMeta { Fns = Note }));
        Caster.Unit!.ReduceHp(500 * One, true, null);
        for (var i = 0; i < 4; i++)
            Hit(_source, Caster, 100);

        Assert.Equal((500, 450, 4), (Lost(_source), Lost(Caster), FnNote.Notes.Count));
        Assert.Equal(_source, FnNote.Notes[0].Target);
    }

    [Fact]
    public void A_buff_goes_over_to_the_killer_and_nothing_after_it_runs()
    {
        Put(
            Action<BaDeathFn>(new BaDeathFnMeta { Fn = Note }), Action<BaDeathTransfer>(),
            Action<BaDeathFn>(new BaDeathFnMeta { Fn = Note }));
        Hit(Caster, _source, 5000);
        Assert.Equal((false, true, 1), (HasBuff, _source.Buff.HasBuff(Id), FnNote.Notes.Count));
    }

    [Fact]
    public void A_player_hands_a_buff_to_the_character_of_the_killer()
    {
        const uint role = 900364;
        Define(role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComMovement>(), Com<ComPlayerUnit>());
        var (victim, killer) = (AddPlayer(1, 1, role), AddPlayer(2, 2, role));
        victim.RandomChangeValidRole();
        killer.RandomChangeValidRole();
        Run(1);
        Put(victim.RoleEntity!, Action<BaDeathTransfer>());
        victim.RoleEntity!.Unit!.GoDie(DeathReason.Hp, killer.RoleEntity);
        Assert.Equal((false, true), (victim.RoleEntity.Buff.HasBuff(Id), killer.RoleEntity!.Buff.HasBuff(Id)));
    }

    [Fact]
    public void Functions_run_with_every_interval_or_at_the_end()
    {
        Put(Action<BaFunction>(new BaFunctionMeta { Fn = Note }), Action<BaFunction>(new BaFunctionMeta { Fn = Note, Stop = true }));
        Run(5);
        Assert.Equal(2, FnNote.Notes.Count);
        Caster.Buff.RemoveBuff(Id);
        Assert.Equal(3, FnNote.Notes.Count);
    }

    [Fact]
    public void Functions_run_once_on_whoever_is_touched()
    {
        Put(Action<BaCollisionFunction>(new BaCollisionFunctionMeta { Fn = Note }));
        Run(2);
        Assert.Empty(FnNote.Notes);
        _source.Transform2D.Pos = Caster.Transform2D.Pos;
        Run(4);
        Assert.Equal(_source, Assert.Single(FnNote.Notes).Target);
    }

    [Theory]
    [InlineData(SkillTypeMask.Normal, 0u, 1)]
    [InlineData(SkillTypeMask.Ultimate, 0u, 0)]
    [InlineData(SkillTypeMask.Normal, 1u, 0)]
    public void Functions_run_when_a_skill_is_cast(SkillTypeMask types, uint id, int count)
    {
        var skill = Give<SkillFunction>(new SkillFunctionMeta());
        Put(Action<BaSkillTrigger>(new BaSkillTriggerMeta { Fn = Note, St = types, SkillIds = id == 0 ? [] : [id] }));
        Press(skill);
        Assert.Equal(count, FnNote.Notes.Count);
    }

    [Fact]
    public void A_buff_renews_itself_when_its_time_is_over_but_not_when_it_is_removed()
    {
        Put(Stun, AtEnd(Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Id })));
        Caster.Buff.ExtensionBuffTime(Id, _source, 200, 0);
        Run(7);
        Assert.Equal((true, 1), (HasBuff, Caster.Abnormity.Get(EntityAbnormityType.ForbidMove)));

        Caster.Buff.RemoveBuff(Id);
        Assert.Equal((false, 0), (HasBuff, Caster.Abnormity.Get(EntityAbnormityType.ForbidMove)));
    }

    [Fact]
    public void A_buff_may_end_itself_while_somebody_else_takes_it_over()
    {
        Put(Stun, AtEnd(Fn<FnRemoveBuff>(new FnRemoveBuffMeta { BuffResId = Id, SourceType = EntitySelection.None })));
        Assert.Null(Caster.Buff.AddBuff(Id, 0, Caster, 1, 0));
        Assert.Equal((false, 0), (HasBuff, Caster.Abnormity.Get(EntityAbnormityType.ForbidMove)));
    }

    [Fact]
    public void A_buff_that_ends_itself_costs_the_next_one_no_time()
    {
        Put(Action<BaFunction>(new BaFunctionMeta { Fn = [Fn<FnRemoveBuff>(new FnRemoveBuffMeta { BuffResId = Id, SourceType = EntitySelection.None })] }));
        Save(Id + 1, new BuffRes { ResId = Id + 1, EffectIntervalMs = 80, Acts = [new() { LifeTimeMs = 0, Res = [Action<BaFunction>(new BaFunctionMeta { Fn = Note })] }] });
        Caster.Buff.AddBuff(Id + 1, 0, _source, 1, 0);
        RunMs(120);
        Assert.Equal((false, 1), (HasBuff, FnNote.Notes.Count));
    }

    [Fact]
    public void A_lent_weapon_is_taken_back_after_so_many_attacks()
    {
        var weapons = Arm(Caster);
        var own = weapons.CurrentWeapon;
        Put(
            Action<BaAtkTrigger>(new BaAtkTriggerMeta { Fn = Note }),
            Action<BaChangeWeapon>(new BaChangeWeaponMeta { WeaponId = Club, Create = true, AttackCnt = 2 }));
        Assert.Equal((2, false), (weapons.WeaponList.Count, weapons.CurrentWeapon == own));

        weapons.IsPressed = true;
        RunMs(180);
        Assert.True(HasBuff);
        RunMs(100);
        Assert.Equal((1, false), (weapons.WeaponList.Count, HasBuff));
        Assert.Equal((own, 2), (weapons.CurrentWeapon, FnNote.Notes.Count));
    }

    [Fact]
    public void Hits_with_a_weapon_can_do_more_for_so_many_attacks()
    {
        var weapons = Arm(Caster);
        _source.Transform2D.Pos = new(6 * One, 10 * One);
        Run(2);
        Put(Action<BaWeaponAttackTrigger>(new BaWeaponAttackTriggerMeta { TriggerCnt = 2, Res = new() { Fns = Note } }));
        weapons.WeaponDir = Vector2d.Right;
        weapons.IsPressed = true;
        RunMs(1000);
        Assert.Equal((false, 0), (HasBuff, weapons.AtkTriggers.Count));
        Assert.Equal(2, FnNote.Notes.Count);
    }

    [Fact]
    public void What_a_hit_uses_up_leaves_the_rest_of_the_hit_alone()
    {
        var weapons = Arm(Caster);
        _source.Transform2D.Pos = new(6 * One, 10 * One);
        Run(2);
        var end = Fn<FnRemoveBuff>(new FnRemoveBuffMeta { BuffResId = Id, TargetType = EntitySelection.Executer, SourceType = EntitySelection.None });
        Put(Action<BaWeaponAttackTrigger>(new BaWeaponAttackTriggerMeta { Res = new() { Fns = [end] } }));
        weapons.AddAttackTrigger(null, new() { Fns = Note });
        weapons.WeaponDir = Vector2d.Right;
        weapons.IsPressed = true;
        Run(1);
        Assert.Equal((false, 1), (HasBuff, FnNote.Notes.Count));
    }

    [Fact]
    public void A_buff_that_rises_with_each_hit_rises_once()
    {
        var weapons = Arm(Caster);
        _source.Transform2D.Pos = new(6 * One, 10 * One);
        Run(2);
        var rise = Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Id, TargetType = EntitySelection.Executer, IncLvl = true });
        BuffLevelInfo level = new() { LifeTimeMs = 0, Res = [Action<BaWeaponAttackTrigger>(new BaWeaponAttackTriggerMeta { Res = new() { Fns = [rise] } })] };
        Save(Id, new BuffRes { ResId = Id, Acts = [level, level, level] });
        Caster.Buff.AddBuff(Id, 0, _source, 1, 0);
        weapons.WeaponDir = Vector2d.Right;
        weapons.IsPressed = true;
        Run(1);
        Assert.Equal(2, Caster.Buff.GetBuff(Id)!.Lvl);
    }

    [Fact]
    public void A_slot_shows_the_skill_of_the_strongest_buff_and_then_its_own()
    {
        Save(Skill, SkillRecord<SkillFunction>(Skill, null, 1000));
        var own = Give<SkillFunction>(new SkillFunctionMeta());
        Caster.Skill!.SetSlotDefault(0, own);
        Put(
            Action<BaSkillReplace>(new BaSkillReplaceMeta { SkillId = Skill, Priority = 2 }),
            Action<BaSkillReplace>(new BaSkillReplaceMeta { Priority = 1, CreateSkill = false }),
            Action<BaPauseWeaponConsume>());
        Assert.Equal((Skill, 2), (Caster.Skill.GetSkillBySlot(0)!.Res.ResId, Caster.Skill.Skills.Count));

        Caster.Buff.RemoveBuff(Id);
        Assert.Equal((own, 1), (Caster.Skill.GetSkillBySlot(0), Caster.Skill.Skills.Count));
    }

    [Fact]
    public void A_skill_that_is_taken_away_leaves_its_slot()
    {
        var (own, lent) = (Give<SkillFunction>(new SkillFunctionMeta()), Give<SkillFunction>(new SkillFunctionMeta()));
        Caster.Skill!.SetSlotDefault(0, own);
        Put(Action<BaSkillReplace>(new BaSkillReplaceMeta { SkillId = lent.Res.ResId, CreateSkill = false }));
        Assert.Same(lent, Caster.Skill.GetSkillBySlot(0));

        Caster.Skill.RemoveSkill(lent);
        Assert.Same(own, Caster.Skill.GetSkillBySlot(0));
    }

    [Fact]
    public void A_slot_is_blank_only_as_long_as_a_buff_lends_a_skill_that_its_owner_lacks()
    {
        var own = Give<SkillFunction>(new SkillFunctionMeta());
        Caster.Skill!.SetSlotDefault(0, own);
        Put(Action<BaSkillReplace>(new BaSkillReplaceMeta { SkillId = Skill, CreateSkill = false }));
        Assert.Null(Caster.Skill.GetSkillBySlot(0));

        Caster.Buff.RemoveBuff(Id);
        Assert.Same(own, Caster.Skill.GetSkillBySlot(0));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_skill_changes_with_a_buff_for_as_long_as_both_are_there(bool removed)
    {
        var skill = Give<SkillFunction>(new SkillFunctionMeta());
        SkillAttrModifyInfo more = new() { Attr = SkillAttrType.MaxStoreCount, Mt = SkillAttrModifyType.Add1, ChgVal = 2 };
        Put(Action<BaSkillModify>(new BaSkillModifyMeta { SkillId = skill.Res.ResId, Modifies = [more] }));
        Assert.Equal(3, skill.MaxStoreCount);
        if (removed)
            Caster.Skill!.RemoveSkill(skill);

        Caster.Buff.RemoveBuff(Id);
        Assert.Equal(removed ? 3 : 1, skill.MaxStoreCount);
        Assert.Null(Caster.Skill!.SkillRemoveCallback);
    }

    private static BuffActionRes AtEnd(FunctionRes fn) => Action<BaFunction>(new BaFunctionMeta { Stop = true, Fn = [fn] });

    private void Put(params BuffActionRes[] actions) => Put(Caster, actions);

    /// <summary>Without actions the buff is only refreshed.</summary>
    private void Put(Entity owner, params BuffActionRes[] actions)
    {
        if (actions is not [])
            Save(Id, new BuffRes { ResId = Id, EffectIntervalMs = 80, Acts = [new() { LifeTimeMs = 0, Res = actions }] });
        owner.Buff.AddBuff(Id, 0, _source, 1, 0);
    }

    /// <summary>With a club that strikes ten times a second.</summary>
    private static ComWeaponCtrl Arm(Entity fighter)
    {
        var club = new EquipmentRes { ResId = Club };
        club.SetType(typeof(WeaponMelee));
        club.Meta = new WeaponMeleeMeta
        {
            CtrlMode = WeaponCtrlMode.Hold, AttackSpeed = 10 * One, Tricks = [new() { AtkPoint = One }],
        };
        Save(Club, club);
        fighter.WeaponCtrl!.AddWeapon(Club);
        fighter.WeaponCtrl.RefreshWeaponSelection();
        return fighter.WeaponCtrl;
    }
}
