/*
 * Checks buff actions that move their owner, change attacks, react to events or replace weapons
 * and skills. AddBuff saves the given actions as the record of one fixed buff and adds it to the
 * caster; the tests then hit, press or let frames of 40 ms pass, and look at positions, lost
 * health or the calls in FnLog. The actions get an interval of 80 ms and a level life time of 0,
 * so buffs stay until something removes them or gives them an end.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Tests the actions of a buff on the caster at (5, 10). The source of the buff is at (9, 10).</summary>
public sealed class BuffReactionTests : SkillFixture
{
    private const uint Id = 900361;
    private const uint Club = 900362;
    private const uint Skill = 900363;

    private readonly Entity _source;

    public BuffReactionTests()
    {
        _source = CreateUnit(9);
        // The list is static and shared with other tests, so it has to be emptied first.
        FnLog.Entries.Clear();
    }

    private static FunctionRes[] LogCall => [Fn<FnLog>()];
    /// <summary>
    /// Adds to a counter while it is active. Tests read the counter to see that each start is
    /// matched by one stop.
    /// </summary>
    private static BuffActionRes Stun => Action<BaAbnormity>(new BaAbnormityMeta { Type = EntityAbnormityType.ForbidMove });
    private bool HasBuff => Caster.Buff.HasBuff(Id);

    // The distance after five frames in hundredths of a unit, and the direction in degrees.
    public static TheoryData<string, BuffActionRes, int, int> Moves => new()
    {
        { "pushed", Action<BaRelativeMove>(new BaRelativeMoveMeta { Speed = -5 * One, PauseMove = true }), -100, 180 },
        { "pulled at half its speed", Action<BaRelativeMove>(new BaRelativeMoveMeta { Speed = 0, SpeedRatio = One / 2 }), 40, 0 },
        { "attracted", Action<BaAttraction>(new BaAttractionMeta { Speed = 2 * One }), 40, 90 },
        { "attracted at once", Action<BaAttraction>(new BaAttractionMeta { Speed = 200 * One }), 400, 90 },
        { "taunted", Action<BaTaunt>(), 80, 0 },
    };

    /// <summary>
    /// Five frames are 0.2 seconds: a speed of -5 gives -1 unit, which is -100, and a speed of 2
    /// gives 40. A speed of 200 would give 40 units, but the movement ends at the source, which is
    /// 4 units away.
    /// </summary>
    [Theory]
    [MemberData(nameof(Moves))]
    public void A_buff_can_move_its_owner(string name, BuffActionRes action, int distance, int angle)
    {
        AddClub(Caster);
        // Lets the caster reach the exact position of the source without a collision.
        _source.Physics2D!.AddDisable();
        // Turns the caster to 90 degrees, so the expected angle shows whether the action turns its
        // owner or leaves the direction alone.
        Caster.Transform2D.Angle = FixedMath.PiOver2;
        AddBuff(action);
        Run(5);
        // The sign makes up for a rounding error of one raw unit before the division truncates:
        // 399,999 + 1 gives 40 instead of 39. The name is compared with itself only to show up in
        // the message of a failure.
        Assert.Equal((name, distance), (name, (int)((Caster.Transform2D.Pos.x - 5 * One + Math.Sign(distance)) / 10_000)));
        // Adding a half rounds to the nearest degree.
        Assert.Equal(angle, (int)((FixedMath.FixRad2Deg(Caster.Transform2D.Angle) + One / 2) / One));

        // The ban on movement must also stop movement that is caused by the buff.
        Caster.Abnormity.Add(EntityAbnormityType.ForbidMove);
        var position = Caster.Transform2D.Pos;
        Run(2);
        Assert.Equal(position, Caster.Transform2D.Pos);
        // The removal has to take back the pause of normal movement and the locked target.
        Caster.Buff.RemoveBuff(Id);
        Assert.False(Caster.Abnormity.Check(EntityAbnormityType.PauseMove));
        Assert.Null(Caster.WeaponCtrl!.LockTarget.Value);
    }

    [Fact]
    public void BaFollowPos_keeps_the_owner_at_the_position_of_the_source()
    {
        AddBuff(Action<BaFollowPos>());
        Assert.Equal(5 * One, Caster.Transform2D.Pos.x);
        // The owner follows at once; no frame runs between this line and the check.
        _source.Transform2D.Pos = new(12 * One, 8 * One);
        Assert.Equal(_source.Transform2D.Pos, Caster.Transform2D.Pos);

        Caster.Buff.RemoveBuff(Id);
        _source.Transform2D.Pos = Vector2d.One;
        // The owner stays where the buff left it and does not return to its old position.
        Assert.Equal(12 * One, Caster.Transform2D.Pos.x);
    }

    // The damage of each of four attacks with 100 points.
    public static TheoryData<string, BuffActionRes, int[]> AttackChanges => new()
    {
        { "the first three", Action<BaBeAttackModify>(new BaBeAttackModifyMeta { AtkRatio = One / 2, Cnt = 3 }), [50, 50, 50, 100] },
        {
            "other types only",
            Action<BaBeAttackModify>(new BaBeAttackModifyMeta { AtkRatio = 0, AtkType = DamageTypeMask.Magical }),
            [100, 100, 100, 100]
        },
        { "those of the source", Action<BaBeAttackModify>(new BaBeAttackModifyMeta { AtkRatio = 0, CheckSrc = true }), [0, 0, 0, 0] },
        { "from the front", Action<BaDirBeAttackModify>(new BaDirBeAttackModifyMeta { AtkRatio = 0 }), [0, 0, 0, 0] },
        { "from behind", Action<BaDirBeAttackModify>(new BaDirBeAttackModifyMeta { AtkRatio = 0, Invert = true }), [100, 100, 100, 100] },
        { "the attacker is healed", Action<BaHurtSrcRecover>(new BaHurtSrcRecoverMeta { RecoverRatio = One / 2 }), [100, 100, 100, 100] },
    };

    /// <summary>
    /// In the first row the buff is used up by three attacks, so the fourth one does full damage
    /// and HasBuff is false.
    /// </summary>
    [Theory]
    [MemberData(nameof(AttackChanges))]
    public void A_buff_can_change_attacks_on_its_owner(string name, BuffActionRes action, int[] losses)
    {
        AddBuff(action);
        // Gives the source lost health that can be healed: four attacks return 50 points each, so
        // 300 of 500 remain lost.
        _source.Unit!.ReduceHp(500 * One, true, null);
        // The query is lazy, so the attacks happen while the next assertion enumerates it. The
        // checks of the source and of HasBuff must therefore come after that assertion.
        var damages = losses.Select(_ =>
        {
            var before = GetLostHp(Caster);
            Hit(Caster, _source, 100);
            return (int)(GetLostHp(Caster) - before);
        });
        Assert.Equal(losses, damages);
        Assert.Equal((name, name == "the attacker is healed" ? 300 : 500), (name, GetLostHp(_source)));
        Assert.Equal(name != "the first three", HasBuff);
    }

    [Fact]
    public void The_guarded_direction_is_only_updated_when_the_buff_is_refreshed()
    {
        AddBuff(Action<BaDirBeAttackModify>(new BaDirBeAttackModifyMeta { AtkRatio = 0 }));
        // Moves the source out of the guarded direction, so its attack does full damage.
        _source.Transform2D.Pos = new(5 * One, 15 * One);
        Hit(Caster, _source, 100);
        Assert.Equal(100, GetLostHp(Caster));

        // Refreshes the buff, which now guards against the new position: the second attack adds
        // nothing to the 100 lost points.
        AddBuff();
        Hit(Caster, _source, 100);
        Assert.Equal(100, GetLostHp(Caster));
    }

    [Fact]
    public void A_buff_can_prevent_the_next_death()
    {
        // The count of 1 is used up by the first deadly attack, so the second one kills.
        AddBuff(Action<BaBeAttackModify>(new BaBeAttackModifyMeta { ImmuneDeath = true, Cnt = 1 }));
        Hit(Caster, _source, 5000);
        Assert.True(Caster.Unit!.IsAlive);
        Hit(Caster, _source, 5000);
        Assert.False(Caster.Unit.IsAlive);
    }

    [Fact]
    public void A_buff_can_double_every_third_attack_of_its_owner_and_react_to_the_damage()
    {
        AddBuff(
            Action<BaAttackModify>(new BaAttackModifyMeta { AtkRatio = 2 * One, LoopCnt = 3 }),
            Action<BaDamageRecover>(new BaDamageRecoverMeta { RecoverRatio = One / 10 }),
            Action<BaDamageTrigger>(new BaDamageTriggerMeta { Fns = LogCall }));
        // Leaves room for the healing, which would otherwise not be visible.
        Caster.Unit!.ReduceHp(500 * One, true, null);
        for (var i = 0; i < 4; i++)
            Hit(_source, Caster, 100);

        // The attacks do 100, 100, 200 and 100 points. A tenth of these 500 is healed, which
        // includes the doubled part, and the trigger runs once per attack.
        Assert.Equal((500, 450, 4), (GetLostHp(_source), GetLostHp(Caster), FnLog.Entries.Count));
        Assert.Equal(_source, FnLog.Entries[0].Target);
    }

    [Fact]
    public void A_buff_that_is_transferred_to_the_killer_runs_no_further_actions()
    {
        // The order matters: the first function runs, the transfer then removes the buff from the
        // victim, and the second function must be skipped.
        AddBuff(
            Action<BaDeathFn>(new BaDeathFnMeta { Fn = LogCall }), Action<BaDeathTransfer>(),
            Action<BaDeathFn>(new BaDeathFnMeta { Fn = LogCall }));
        Hit(Caster, _source, 5000);
        Assert.Equal((false, true, 1), (HasBuff, _source.Buff.HasBuff(Id), FnLog.Entries.Count));
    }

    [Fact]
    public void Buffs_are_transferred_between_the_role_entities_of_players()
    {
        const uint role = 900364;
        Define(role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComMovement>(), Com<ComPlayerUnit>());
        var (victim, killer) = (AddPlayer(1, 1, role), AddPlayer(2, 2, role));
        victim.RandomChangeValidRole();
        killer.RandomChangeValidRole();
        // The role entities are only used after this frame.
        Run(1);
        AddBuff(victim.RoleEntity!, Action<BaDeathTransfer>());
        victim.RoleEntity!.Unit!.GoDie(DeathReason.Hp, killer.RoleEntity);
        Assert.Equal((false, true), (victim.RoleEntity.Buff.HasBuff(Id), killer.RoleEntity!.Buff.HasBuff(Id)));
    }

    [Fact]
    public void Functions_run_once_per_interval_or_when_the_buff_ends()
    {
        AddBuff(
            Action<BaFunction>(new BaFunctionMeta { Fn = LogCall }),
            Action<BaFunction>(new BaFunctionMeta { Fn = LogCall, Stop = true }));
        // Five frames are 200 ms, so the first action runs at 80 and 160 ms. The other one waits
        // for the removal and makes the third entry.
        Run(5);
        Assert.Equal(2, FnLog.Entries.Count);
        Caster.Buff.RemoveBuff(Id);
        Assert.Equal(3, FnLog.Entries.Count);
    }

    [Fact]
    public void Functions_run_once_on_a_touched_entity()
    {
        AddBuff(Action<BaCollisionFunction>(new BaCollisionFunctionMeta { Fn = LogCall }));
        Run(2);
        Assert.Empty(FnLog.Entries);
        _source.Transform2D.Pos = Caster.Transform2D.Pos;
        // The units touch for several frames, but the function may run only once for the same
        // entity.
        Run(4);
        Assert.Equal(_source, Assert.Single(FnLog.Entries).Target);
    }

    [Theory]
    [InlineData(SkillTypeMask.Normal, 0u, 1)]
    [InlineData(SkillTypeMask.Ultimate, 0u, 0)]
    [InlineData(SkillTypeMask.Normal, 1u, 0)]
    public void Functions_run_when_a_matching_skill_is_cast(SkillTypeMask types, uint id, int count)
    {
        var skill = AddSkill<SkillFunction>(new SkillFunctionMeta());
        // An id of 0 stands for an empty list, which matches skills by their type alone. Otherwise
        // both the type and the id must match.
        AddBuff(Action<BaSkillTrigger>(new BaSkillTriggerMeta { Fn = LogCall, St = types, SkillIds = id == 0 ? [] : [id] }));
        Press(skill);
        Assert.Equal(count, FnLog.Entries.Count);
    }

    [Fact]
    public void A_buff_can_add_itself_again_when_it_expires_but_not_when_it_is_removed()
    {
        AddBuff(Stun, OnStop(Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Id })));
        // Gives the buff an end after 200 ms; the seven frames below last 280 ms and go past it.
        Caster.Buff.ExtensionBuffTime(Id, _source, 200, 0);
        Run(7);
        // A counter of 1 shows that the expired buff took back its ban before the new one added
        // its own.
        Assert.Equal((true, 1), (HasBuff, Caster.Abnormity.Get(EntityAbnormityType.ForbidMove)));

        Caster.Buff.RemoveBuff(Id);
        Assert.Equal((false, 0), (HasBuff, Caster.Abnormity.Get(EntityAbnormityType.ForbidMove)));
    }

    [Fact]
    public void A_buff_can_remove_itself_while_its_main_source_changes()
    {
        AddBuff(Stun, OnStop(Fn<FnRemoveBuff>(new FnRemoveBuffMeta { BuffResId = Id, SourceType = EntitySelection.None })));
        // The caster becomes the main source, which stops the actions of the old one. Their stop
        // function removes the buff in the middle of this call, so it returns null and no ban may
        // be left.
        Assert.Null(Caster.Buff.AddBuff(Id, 0, Caster, 1, 0));
        Assert.Equal((false, 0), (HasBuff, Caster.Abnormity.Get(EntityAbnormityType.ForbidMove)));
    }

    [Fact]
    public void A_buff_that_removes_itself_does_not_delay_the_next_one()
    {
        AddBuff(Action<BaFunction>(new BaFunctionMeta
        {
            Fn = [Fn<FnRemoveBuff>(new FnRemoveBuffMeta { BuffResId = Id, SourceType = EntitySelection.None })],
        }));
        Save(Id + 1, new BuffRes
        {
            ResId = Id + 1,
            EffectIntervalMs = 80,
            Acts = [new() { LifeTimeMs = 0, Res = [Action<BaFunction>(new BaFunctionMeta { Fn = LogCall })] }],
        });
        // Both buffs are due at 80 ms. The first one removes itself during that update, and the
        // second one must still run in its turn. Its next effect would be due at 160 ms, after the
        // end of the test.
        Caster.Buff.AddBuff(Id + 1, 0, _source, 1, 0);
        RunMs(120);
        Assert.Equal((false, 1), (HasBuff, FnLog.Entries.Count));
    }

    [Fact]
    public void A_temporary_weapon_is_removed_after_the_given_number_of_attacks()
    {
        var weapons = AddClub(Caster);
        var original = weapons.CurrentWeapon;
        AddBuff(
            Action<BaAtkTrigger>(new BaAtkTriggerMeta { Fn = LogCall }),
            Action<BaChangeWeapon>(new BaChangeWeaponMeta { WeaponId = Club, Create = true, AttackCnt = 2 }));
        Assert.Equal((2, false), (weapons.WeaponList.Count, weapons.CurrentWeapon == original));

        // Stays pressed, so the weapon attacks every 100 ms. The buff is still active after 180 ms
        // and gone after 280 ms.
        weapons.IsPressed = true;
        RunMs(180);
        Assert.True(HasBuff);
        RunMs(100);
        Assert.Equal((1, false), (weapons.WeaponList.Count, HasBuff));
        Assert.Equal((original, 2), (weapons.CurrentWeapon, FnLog.Entries.Count));
    }

    [Fact]
    public void An_attack_trigger_can_be_limited_to_a_number_of_attacks()
    {
        var weapons = AddClub(Caster);
        // One unit away from the caster, within reach of the club.
        _source.Transform2D.Pos = new(6 * One, 10 * One);
        Run(2);
        AddBuff(Action<BaWeaponAttackTrigger>(new BaWeaponAttackTriggerMeta { TriggerCnt = 2, Res = new() { Fns = LogCall } }));
        weapons.WeaponDir = Vector2d.Right;
        weapons.IsPressed = true;
        // There is time for about ten attacks, but the buff and its trigger are removed after two.
        RunMs(1000);
        Assert.Equal((false, 0), (HasBuff, weapons.AtkTriggers.Count));
        Assert.Equal(2, FnLog.Entries.Count);
    }

    [Fact]
    public void An_attack_trigger_that_removes_itself_does_not_skip_the_next_one()
    {
        var weapons = AddClub(Caster);
        _source.Transform2D.Pos = new(6 * One, 10 * One);
        Run(2);
        // The buff is on the attacker, not on the unit that is hit, so the function has to select
        // the executer as its target.
        var removeBuff = Fn<FnRemoveBuff>(new FnRemoveBuffMeta
        {
            BuffResId = Id, TargetType = EntitySelection.Executer, SourceType = EntitySelection.None,
        });
        AddBuff(Action<BaWeaponAttackTrigger>(new BaWeaponAttackTriggerMeta { Res = new() { Fns = [removeBuff] } }));
        // Is added after the trigger of the buff. That one removes itself while the triggers are
        // being run, which must not make the loop pass over this one.
        weapons.AddAttackTrigger(null, new() { Fns = LogCall });
        weapons.WeaponDir = Vector2d.Right;
        weapons.IsPressed = true;
        Run(1);
        Assert.Equal((false, 1), (HasBuff, FnLog.Entries.Count));
    }

    [Fact]
    public void A_buff_that_gains_a_level_per_hit_gains_only_one_level_from_a_hit()
    {
        var weapons = AddClub(Caster);
        _source.Transform2D.Pos = new(6 * One, 10 * One);
        Run(2);
        var addLevel = Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Id, TargetType = EntitySelection.Executer, IncLvl = true });
        // All three levels have the same trigger. Raising the level during a hit starts the
        // trigger of the next level, which must not react to the same hit, or the buff would reach
        // level 3.
        BuffLevelInfo level = new()
        {
            LifeTimeMs = 0, Res = [Action<BaWeaponAttackTrigger>(new BaWeaponAttackTriggerMeta { Res = new() { Fns = [addLevel] } })],
        };
        // Saves the record directly, because AddBuff creates only a single level.
        Save(Id, new BuffRes { ResId = Id, Acts = [level, level, level] });
        Caster.Buff.AddBuff(Id, 0, _source, 1, 0);
        weapons.WeaponDir = Vector2d.Right;
        weapons.IsPressed = true;
        Run(1);
        Assert.Equal(2, Caster.Buff.GetBuff(Id)!.Lvl);
    }

    [Fact]
    public void A_slot_shows_the_replacement_with_the_highest_priority_until_the_buff_is_removed()
    {
        Save(Skill, SkillRecord<SkillFunction>(Skill, null, 1000));
        var original = AddSkill<SkillFunction>(new SkillFunctionMeta());
        Caster.Skill!.SetSlotDefault(0, original);
        // The second replacement is added later but has a lower priority, so it must not win. The
        // first one creates its skill, which makes two skills until the buff is removed.
        AddBuff(
            Action<BaSkillReplace>(new BaSkillReplaceMeta { SkillId = Skill, Priority = 2 }),
            Action<BaSkillReplace>(new BaSkillReplaceMeta { Priority = 1, CreateSkill = false }),
            Action<BaPauseWeaponConsume>());
        Assert.Equal((Skill, 2), (Caster.Skill.GetSkillBySlot(0)!.Res.ResId, Caster.Skill.Skills.Count));

        Caster.Buff.RemoveBuff(Id);
        Assert.Equal((original, 1), (Caster.Skill.GetSkillBySlot(0), Caster.Skill.Skills.Count));
    }

    [Fact]
    public void A_removed_skill_no_longer_replaces_that_of_a_slot()
    {
        var (original, temporary) = (AddSkill<SkillFunction>(new SkillFunctionMeta()), AddSkill<SkillFunction>(new SkillFunctionMeta()));
        Caster.Skill!.SetSlotDefault(0, original);
        // Uses a skill that the caster already has, so the buff does not create one.
        AddBuff(Action<BaSkillReplace>(new BaSkillReplaceMeta { SkillId = temporary.Res.ResId, CreateSkill = false }));
        Assert.Same(temporary, Caster.Skill.GetSkillBySlot(0));

        Caster.Skill.RemoveSkill(temporary);
        Assert.Same(original, Caster.Skill.GetSkillBySlot(0));
    }

    [Fact]
    public void A_slot_is_empty_while_a_buff_replaces_its_skill_with_a_missing_one()
    {
        var original = AddSkill<SkillFunction>(new SkillFunctionMeta());
        Caster.Skill!.SetSlotDefault(0, original);
        // The caster does not have this skill and the buff may not create it. The slot is then
        // empty and does not fall back to the original.
        AddBuff(Action<BaSkillReplace>(new BaSkillReplaceMeta { SkillId = Skill, CreateSkill = false }));
        Assert.Null(Caster.Skill.GetSkillBySlot(0));

        Caster.Buff.RemoveBuff(Id);
        Assert.Same(original, Caster.Skill.GetSkillBySlot(0));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Removing_a_buff_reverts_its_changes_of_a_skill_unless_that_was_removed(bool removed)
    {
        var skill = AddSkill<SkillFunction>(new SkillFunctionMeta());
        SkillAttrModifyInfo modification = new() { Attr = SkillAttrType.MaxStoreCount, Mt = SkillAttrModifyType.Add1, ChgVal = 2 };
        AddBuff(Action<BaSkillModify>(new BaSkillModifyMeta { SkillId = skill.Res.ResId, Modifies = [modification] }));
        // The change adds 2 to the original count of 1.
        Assert.Equal(3, skill.MaxStoreCount);
        if (removed)
            Caster.Skill!.RemoveSkill(skill);

        Caster.Buff.RemoveBuff(Id);
        // A skill that was removed before the buff keeps its changed value. The callback must be
        // gone in both cases.
        Assert.Equal(removed ? 3 : 1, skill.MaxStoreCount);
        Assert.Null(Caster.Skill!.SkillRemoveCallback);
    }

    private static BuffActionRes OnStop(FunctionRes fn) => Action<BaFunction>(new BaFunctionMeta { Stop = true, Fn = [fn] });

    private void AddBuff(params BuffActionRes[] actions) => AddBuff(Caster, actions);

    /// <summary>Adds a buff with these actions. Without actions, adds the previous buff again.</summary>
    private void AddBuff(Entity owner, params BuffActionRes[] actions)
    {
        // An empty list keeps the saved record, so the call below refreshes the buff. Other calls
        // replace the record under the same id.
        if (actions is not [])
            Save(Id, new BuffRes { ResId = Id, EffectIntervalMs = 80, Acts = [new() { LifeTimeMs = 0, Res = actions }] });
        owner.Buff.AddBuff(Id, 0, _source, 1, 0);
    }

    /// <summary>Gives the unit a melee weapon with ten attacks per second.</summary>
    private static ComWeaponCtrl AddClub(Entity unit)
    {
        var club = new EquipmentRes { ResId = Club };
        club.SetType(typeof(WeaponMelee));
        // In the hold mode the weapon goes on attacking while IsPressed is set, so tests set it
        // once.
        club.Meta = new WeaponMeleeMeta
        {
            CtrlMode = WeaponCtrlMode.Hold, AttackSpeed = 10 * One, Tricks = [new() { AtkPoint = One }],
        };
        Save(Club, club);
        unit.WeaponCtrl!.AddWeapon(Club);
        // Makes the added club the current weapon, which the callers rely on.
        unit.WeaponCtrl.RefreshWeaponSelection();
        return unit.WeaponCtrl;
    }
}
