/*
 * Checks clips that act on entities as a whole: their creation and death, state, components,
 * attributes, abnormities and auras, plus the view of a camp. The tests play a clip for one or
 * more frames of 40 ms, look at the entity while the clip runs, and look again after Run has
 * carried it past its end. This shows whether a change is undone, kept, or held until the last
 * overlapping clip is over. The private helpers below turn such a course into a list or a string
 * with one entry per check. The view test builds its own battle and sequence.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Clips that create, destroy, move and change entities, and the state after their end.</summary>
public sealed class EntityClipTests : ClipFixture
{
    private const uint PlainEntity = 900112;

    /// <summary>
    /// Defines an entity that has neither unit nor physics. Tests that need more components define
    /// the same id again, which has to happen before they create the entity.
    /// </summary>
    public EntityClipTests() => Define(PlainEntity, Com<ComTransform2D>());

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void FcCreateEntity_can_remove_its_entities_at_its_end(bool destroy)
    {
        // Each created entity takes its position from the next slot, from 2 to 4, so the x values
        // become 2, 3 and 4. The entities are stored from slot 4 on, which doesn't disturb the
        // vector there.
        for (var i = 2; i < 5; i++)
            Param.SetVector(i, new Vector2d(i * One, One));

        var created = Play(new FcCreateEntityMeta
        {
            EntResId = new() { Id = Unit },
            Cnt = Number(3),
            Pos = new() { Type = PosParamType.SelectedVector, Index1 = FsParamIndex.Param2 },
            StoreIndex = FsParamIndex.Param4,
            DestroyOnEnd = destroy,
        });
        Assert.Equal([2 * One, 3 * One, 4 * One], created.Select(entity => entity.Transform2D.Pos.x));
        Assert.All(created, entity => Assert.Equal((1u, Owner), (entity.CampId, entity.DirectOwner)));

        Run(2);
        // Units are killed at the end of the clip, so the references read earlier still show
        // whether they are alive.
        Assert.All(created, entity => Assert.Equal(!destroy, entity.Unit!.IsAlive));
    }

    [Fact]
    public void FcCreateEntity_destroys_entities_that_are_not_units_and_supports_a_missing_owner()
    {
        // Slot 9 is empty, so the new entity has no owner and gets camp 0. It is read before the
        // clip ends, since its slot returns null once it is destroyed.
        var plainEntity = Play(new FcCreateEntityMeta
        {
            OwnerIndex = FsParamIndex.Param9, EntResId = new() { Id = PlainEntity }, StoreIndex = FsParamIndex.Param4,
        })[0];
        Assert.Equal((0u, null, false), (plainEntity.CampId, plainEntity.OwnerPlayer, plainEntity.Destroyed));
        Run(1);
        Assert.Null(Param.GetEntity(4));
    }

    /// <summary>
    /// The skin comes from the player of the entity in the given slot, or from that entity itself
    /// in the last row. In the second row slot 1 holds the target, which has no player, so the skin
    /// is 0.
    /// </summary>
    [Theory]
    [InlineData(SkinSource.SelectPlayerGraveSkin, 1, 7)]
    [InlineData(SkinSource.SelectPlayerGhostSkin, 1, 0)]
    [InlineData(SkinSource.SelectPlayerGhostSkin, 0, 8)]
    [InlineData(SkinSource.SelectEntitySkin, 0, 5)]
    public void A_player_controls_a_temporary_entity_until_the_clip_ends(SkinSource source, int skinSlot, uint skin)
    {
        var player = AddPlayer(new BattlePlayerData { ID = 1, CampId = 1, GraveSkin = 7, GhostSkin = 8 });
        Param.SetEntity(0, Context.EntityMgr.CreateEntity(new() { ResId = PlainEntity, OwnerPlayer = player, SkinId = 5 }));
        // Replaces the target in slot 1 by the player's entity, so that the grave skin 7 can be
        // found through that slot.
        if (source == SkinSource.SelectPlayerGraveSkin)
            Param.SetEntity(1, Param.GetEntity(0));

        Play(Clip<FcCreatePlayerTmpEntity>(new FcCreatePlayerTmpEntityMeta
        {
            EntResId = new() { Id = PlainEntity },
            Skin = source,
            SkinParamIdx = (FsParamIndex)skinSlot,
            StoreIndex = FsParamIndex.Param4,
        }), 40);
        Assert.Equal((skin, player.CtrlEntity), (player.TmpCtrlEntity!.SkinId, Param.GetEntity(4)));
        Run(1);
        Assert.Null(player.TmpCtrlEntity);
    }

    /// <summary>
    /// A unit only dies and stays an enabled entity. It is destroyed at once if the clip is
    /// immediate, and an entity without a unit is destroyed in either case, as it cannot die.
    /// </summary>
    [Theory]
    [InlineData(true, true, false)]
    [InlineData(false, false, false)]
    [InlineData(false, true, true)]
    public void FcDestroyEntity_kills_units_unless_it_is_immediate(bool immediate, bool isDestroyed, bool hasNoUnit)
    {
        if (hasNoUnit)
            Param.SetEntity(1, Create(PlainEntity));

        // The reference is taken before the clip runs, because the slot no longer returns a
        // destroyed entity.
        var entity = Param.GetEntity(1)!;
        Play(Clip<FcDestroyEntity>(new FcDestroyEntityMeta { Ent = FsParamIndex.Param1, Immediate = immediate }));
        Assert.Equal((isDestroyed, isDestroyed), (entity.Destroyed, !entity.Enabled));
        // The pattern fails for an entity without a unit as well as for a living one, so it holds
        // only in the row where the unit was killed.
        Assert.Equal(!isDestroyed, entity.Unit is { IsAlive: false });
    }

    [Fact]
    public void FcEntityStateCtrl_sets_the_opposite_state_at_its_end()
    {
        // The owner is already disabled before the clip, which tells the opposite state apart from
        // a restored one: restoring would leave it disabled.
        Owner.Enabled = false;
        Play(Clip<FcEntityStateCtrl>(new FcEntityStateCtrlMeta()), 40);
        Assert.False(Owner.Enabled);
        Run(1);
        Assert.True(Owner.Enabled);
    }

    [Fact]
    public void A_component_is_enabled_again_when_the_last_clip_ends()
    {
        var disable = new FcComCtrlMeta { ComType = nameof(ComPhysics2D), Enable = false };
        Play(Clip<FcComCtrl>(disable), 40);
        Play(Clip<FcComCtrl>(disable), 80);
        // The first clip has ended here, but the second still runs and keeps the component
        // disabled. Enabling it at the first end would cut the longer clip short.
        Run(1);
        Assert.False(Owner.Physics2D!.Enabled);
        Run(1);
        Assert.True(Owner.Physics2D.Enabled);
    }

    /// <summary>
    /// The clip handles slots 0 and 1. With the check, the target stays at 5 because it is
    /// forbidden to move, and without it both end at 3.
    /// </summary>
    [Theory]
    [InlineData(false, 3, 3)]
    [InlineData(true, 3, 5)]
    public void FcSetEntityPos_can_skip_entities_that_cannot_move(bool check, long first, long second)
    {
        Target.Abnormity.Add(EntityAbnormityType.ForbidMove);
        Play(Clip<FcSetEntityPos>(new FcSetEntityPosMeta
        {
            Ent = 0,
            Cnt = Number(2),
            Pos = new() { Type = PosParamType.FixedPos, Pos = new(3 * One, 0) },
            CheckForbidMove = check,
        }));
        Assert.Equal((first, second), (Owner.Transform2D.Pos.x / One, Target.Transform2D.Pos.x / One));
    }

    [Fact]
    public void Clips_can_rotate_restore_and_disable_an_entity()
    {
        Define(
            PlainEntity,
            Com<ComTransform2D>(),
            Com<ComTransformRecorder>(new ResTransformRecorder()),
            Com<ComAttrRecorder>(new ResAttrRecorder { AttrTypes = [AttrType.MoveSpeed] }));
        var plainEntity = Create(PlainEntity);
        var speed = plainEntity.Attr.GetAttrValue(AttrType.MoveSpeed);
        Param.SetEntity(0, plainEntity);
        Run(1);
        Play(Clip<FcSetEntityDir>(new FcSetEntityDirMeta { Dir = new() { Type = DirParamType.FixedDir, Angle = 7 * One } }));
        plainEntity.Attr.InitAttrAttr(AttrType.MoveSpeed, 9 * One);
        // Angles are brought back into one turn: 7 radians become 7 - 2π, about 0.72.
        Assert.Equal(7 * One - FixedMath.TwoPi, plainEntity.Transform2D.Angle);

        Run(1);
        // The recorders must return the values from before the changes, even though another frame
        // has passed with the changed ones.
        Play(Clip<FcRevertTransform>(new FcRevertTransformMeta()));
        Play(Clip<FcRevertAttr>(new FcRevertAttrMeta()));
        Assert.Equal((0, speed), (plainEntity.Transform2D.Angle, plainEntity.Attr.GetAttrValue(AttrType.MoveSpeed)));

        // Unlike FcEntityStateCtrl, this clip leaves its state in place after it has ended.
        Play(Clip<FcSetEntityState>(new FcSetEntityStateMeta()));
        Run(1);
        Assert.False(plainEntity.Enabled);
    }

    [Fact]
    public void FcHeightPosCtrl_follows_its_curve_and_ends_on_the_ground()
    {
        // The curve goes from 1 to 2 and is multiplied by 3. That gives 3 at the start and 1.5 * 3
        // = 4.5 after one of two frames. At the end the height is 0 and not the curve's last value
        // of 6.
        Play(Clip<FcHeightPosCtrl>(new FcHeightPosCtrlMeta { Curve = LinearCurve(One, 2 * One), Mul = Length(3 * One) }), 80);
        Assert.Equal(3 * One, Owner.Transform2D.HeightPos);
        Run(1);
        Assert.Equal(4_500_000, Owner.Transform2D.HeightPos);
        Run(1);
        Assert.Equal(0, Owner.Transform2D.HeightPos);
    }

    /// <summary>
    /// The middle value is taken after one of two frames. There the curve is at 1.5, and scaled by
    /// 2 it adds 3. FcChangeAttrTick adds its 4 a single time and keeps them, while the other two
    /// take their change back.
    /// </summary>
    [Fact]
    public void Clips_change_an_attribute_while_they_run_along_a_curve_or_permanently()
    {
        Assert.Equal([0, 4, 0], GetSpeedChanges(Clip<FcChangeAttr>(new FcChangeAttrMeta
        {
            AttrType = AttrType.MoveSpeed, ChangeParam = AttrParam.Add1, Val = Length(4 * One),
        })));
        Assert.Equal([0, 3, 0], GetSpeedChanges(Clip<FcChangeAttrCurve>(new FcChangeAttrCurveMeta
        {
            AttrType = AttrType.MoveSpeed, ChangeParam = AttrParam.Add1, Curve = LinearCurve(One, 2 * One), Scale = Length(2 * One),
        })));
        Assert.Equal([0, 4, 4], GetSpeedChanges(Clip<FcChangeAttrTick>(new FcChangeAttrTickMeta
        {
            AttrType = AttrType.MoveSpeed, ChangeParam = AttrParam.Add1, Val = Length(4 * One),
        })));
    }

    [Fact]
    public void An_abnormity_lasts_until_the_last_clip_with_it_ends()
    {
        // This clip affects the entities in slots 0 and 1 for one frame, the next one only the
        // owner for two. After the first frame the owner can use skills again but still cannot
        // move, because the second clip also forbids it.
        Play(Clip<FcAbnormity>(new FcAbnormityMeta
        {
            Cnt = Number(2), Abnormities = [EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidSkill],
        }), 40);
        Play(Clip<FcAbnormity>(new FcAbnormityMeta { Abnormities = [EntityAbnormityType.ForbidMove] }), 80);
        Assert.False(Target.Abnormity.CheckCanSkill());
        Run(1);
        Assert.Equal((false, true, true),
            (Owner.Abnormity.CheckCanMove(), Owner.Abnormity.CheckCanSkill(), Target.Abnormity.CheckCanMove()));
        Run(1);
        Assert.True(Owner.Abnormity.CheckCanMove());
    }

    /// <summary>
    /// 100 ms take three frames of 40 ms, so the buff arrives in frames 3 and 6. An interval of 0
    /// means every frame.
    /// </summary>
    [Theory]
    [InlineData(100, "001001")]
    [InlineData(40, "111111")]
    [InlineData(0, "111111")]
    public void The_interval_of_an_aura_is_rounded_up_to_whole_frames(int refreshMs, string pulses) =>
        Assert.Equal(pulses, PlayAura(new FcAurasMeta { RefreshTimeMs = refreshMs }));

    [Fact]
    public void An_aura_can_stay_at_its_start_and_is_paused_while_its_owner_is_dead()
    {
        // By default the aura follows its owner, who leaves with it, so the target at x = 5 gets
        // nothing. With Attach off it stays where the clip started.
        Assert.Equal("000000", PlayAura(new FcAurasMeta { RefreshTimeMs = 0 }, ownerLeaves: true));
        Assert.Equal("111111", PlayAura(new FcAurasMeta { RefreshTimeMs = 0, Attach = false }, ownerLeaves: true));

        Owner.Unit!.GoDie(DeathReason.Logic, null);
        Assert.Equal("000000", PlayAura(new FcAurasMeta { RefreshTimeMs = 0, Attach = false }));
        Assert.Equal("111111", PlayAura(new FcAurasMeta { RefreshTimeMs = 0, Attach = false, CheckAlive = false }));
    }

    /// <summary>
    /// The second item has no buff, so switching to it in frame 1 stops the buff. The clip lasts
    /// two frames, and with the reset the first aura is back within frame 2, at the clip's end.
    /// Without it the switch remains.
    /// </summary>
    [Theory]
    [InlineData(true, "1011")]
    [InlineData(false, "1000")]
    public void FcSwitchAruras_switches_the_aura_temporarily_or_permanently(bool reset, string pulses)
    {
        Save(Id, new BuffRes { ResId = Id });
        var auras = new ResAuras { Items = [new() { BuffResId = Id, RefreshTimeMs = 40 }, new()] };
        Define(PlainEntity, Com<ComTransform2D>(), Com<ComAuras>(auras));
        Param.SetEntity(0, Create(PlainEntity));
        Assert.Equal(pulses, string.Concat(Enumerable.Range(0, 4).Select(frame =>
        {
            if (frame == 1)
                Play(Clip<FcSwitchAruras>(new FcSwitchArurasMeta { Index = 1, ResetOnEnd = reset }), 80);

            // Removes the buff of the previous frame, so that the check after Run sees only what
            // this frame added.
            Target.Buff.RemoveBuff(Id, Param.GetEntity(0));
            Run(1);
            return Target.Buff.HasBuff(Id) ? '1' : '0';
        })));
    }

    [Fact]
    public void FcCtrlAruras_disables_the_aura_of_a_skill_while_the_clip_runs()
    {
        // The skill has to be typed and saved before the entity is created, because the test
        // fetches the finished aura from the new entity by this id.
        var record = new SkillRes { ResId = Id };
        record.SetType(typeof(SkillAuras));
        Save(Id, record);
        Define(PlainEntity, Com<ComTransform2D>(), Com<ComSkill>(new SkillResMeta { PassiveSkills = [Id] }));
        var plainEntity = Create(PlainEntity);
        Param.SetEntity(0, plainEntity);
        var aura = (SkillAuras)plainEntity.Skill!.GetSkillByBaseId(Id)!;

        Play(Clip<FcCtrlAruras>(new FcCtrlArurasMeta { SkillId = Id }), 40);
        Assert.False(aura.IsActive);
        Run(1);
        Assert.True(aura.IsActive);
    }

    /// <summary>
    /// Plays the clip for one frame and reads the new entities while it still runs. It expects them
    /// from slot 4 on, so the meta must store them there, and the array has as many entries as the
    /// meta's count.
    /// </summary>
    private Entity[] Play(FcCreateEntityMeta meta)
    {
        Play(Clip<FcCreateEntity>(meta), 40);
        return [.. Enumerable.Range(4, meta.Cnt.Int).Select(slot => Param.GetEntity(slot)!)];
    }

    /// <summary>Returns the changes of the speed before, during and after a clip of two frames.</summary>
    private long[] GetSpeedChanges(FunctionClipRes clip)
    {
        // Whole units are enough here, since all expected changes are whole. The changes are
        // relative to the first value, so a permanent change by an earlier clip does no harm.
        long GetSpeed() => Owner.Attr.GetAttrValue(AttrType.MoveSpeed) / One;
        var speeds = new List<long> { GetSpeed() };
        Play(clip, 80);
        Run(1);
        speeds.Add(GetSpeed());
        Run(1);
        speeds.Add(GetSpeed());
        return [.. speeds.Select(speed => speed - speeds[0])];
    }

    /// <summary>Returns "1" for each of six frames in which the target got the buff, and "0" for the others.</summary>
    private string PlayAura(FcAurasMeta meta, bool ownerLeaves = false)
    {
        Save(Id, new BuffRes { ResId = Id });
        meta.BuffResId = Id;
        Owner.Transform2D.Pos = Vector2d.Zero;
        Run(2);
        Play(Clip<FcAuras>(meta), 240);
        // The owner leaves only after the clip has started near the target, so the result depends
        // on whether the aura moves along.
        if (ownerLeaves)
            Owner.Transform2D.Pos = new Vector2d(25 * One, 0);

        return string.Concat(Enumerable.Range(0, 6).Select(_ =>
        {
            Run(1);
            var hasBuff = Target.Buff.HasBuff(Id);
            // Without this the buff from one pulse would still be there in the next frames and
            // count as further pulses.
            Target.Buff.RemoveBuff(Id, Owner);
            return hasBuff ? '1' : '0';
        }));
    }
}

/// <summary>Clips that reveal cells, in a battle without full view.</summary>
public sealed class ViewClipTests() : BattleFixture(OpenMap(), fullView: false)
{
    [Fact]
    public void FcAddView_reveals_an_area_while_the_clip_runs()
    {
        const uint id = 900111;
        Define(id, Com<ComTransform2D>());
        var clip = Clip<FcAddView>(new FcAddViewMeta
        {
            Pos = new() { Fixed = new(4_500_000, 5_400_000) }, Radius = new() { Len = 1_500_000 },
        });
        clip.DurationMs = 120;
        Save(id, new FunctionSeqRes { ResId = id, Clips = [clip] });
        var param = new FsParam();
        // The clip reveals cells for the camp of the entity in slot 0, so the view field of camp 3
        // is the one to check.
        param.SetEntity(0, Create(id, camp: 3));
        Context.FuncSeqMgr.ExecFunctionSeq(id, param, 0);

        var field = Map.GetViewField(3);
        // 120 ms are three frames: after two the area is still visible, and after four it is
        // hidden again. The cells (7, 5) and (8, 5) lie on both sides of its edge.
        Run(2);
        Assert.Equal((true, true, false), (field.Check(5, 5), field.Check(7, 5), field.Check(8, 5)));
        Run(2);
        Assert.False(field.Check(5, 5));
    }
}
