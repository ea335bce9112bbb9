namespace Skirmish.Battle.Tests;

/// <summary>Clips that make, end, place and change entities, and what is left of that when they stop.</summary>
public sealed class EntityClipTests : ClipFixture
{
    private const uint Thing = 900112;

    public EntityClipTests() => Define(Thing, Com<ComTransform2D>());

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_clip_creates_can_go_with_it(bool destroy)
    {
        for (var i = 2; i < 5; i++)
            Param.SetVector(i, new Vector2d(i * One, One));

        var created = Play(new FcCreateEntityMeta
        {
            EntResId = new() { Id = Kind },
            Cnt = Number(3),
            Pos = new() { Type = PosParamType.SelectedVector, Index1 = FsParamIndex.Param2 },
            StoreIndex = FsParamIndex.Param4,
            DestroyOnEnd = destroy,
        });
        Assert.Equal([2 * One, 3 * One, 4 * One], created.Select(entity => entity.Transform2D.Pos.x));
        Assert.All(created, entity => Assert.Equal((1u, Owner), (entity.CampId, entity.DirectOwner)));

        Run(2);
        Assert.All(created, entity => Assert.Equal(!destroy, entity.Unit!.IsAlive));
    }

    [Fact]
    public void Things_that_cannot_die_are_destroyed_and_without_an_owner_belong_to_nobody()
    {
        var thing = Play(new FcCreateEntityMeta
        {
            OwnerIndex = FsParamIndex.Param9, EntResId = new() { Id = Thing }, StoreIndex = FsParamIndex.Param4,
        })[0];
        Assert.Equal((0u, null, false), (thing.CampId, thing.OwnerPlayer, thing.Destroyed));
        Run(1);
        Assert.Null(Param.GetEntity(4));
    }

    [Theory]
    [InlineData(SkinSource.SelectPlayerGraveSkin, 1, 7)]
    [InlineData(SkinSource.SelectPlayerGhostSkin, 1, 0)]
    [InlineData(SkinSource.SelectPlayerGhostSkin, 0, 8)]
    [InlineData(SkinSource.SelectEntitySkin, 0, 5)]
    public void A_player_steers_the_other_entity_until_the_clip_stops(SkinSource source, int skinSlot, uint skin)
    {
        var player = AddPlayer(new BattlePlayerData { ID = 1, CampId = 1, GraveSkin = 7, GhostSkin = 8 });
        Param.SetEntity(0, Context.EntityMgr.CreateEntity(new() { ResId = Thing, OwnerPlayer = player, SkinId = 5 }));
        if (source == SkinSource.SelectPlayerGraveSkin)
            Param.SetEntity(1, Param.GetEntity(0));

        Play(Clip<FcCreatePlayerTmpEntity>(new FcCreatePlayerTmpEntityMeta
        {
            EntResId = new() { Id = Thing },
            Skin = source,
            SkinParamIdx = (FsParamIndex)skinSlot,
            StoreIndex = FsParamIndex.Param4,
        }), 40);
        Assert.Equal((skin, player.CtrlEntity), (player.TmpCtrlEntity!.SkinId, Param.GetEntity(4)));
        Run(1);
        Assert.Null(player.TmpCtrlEntity);
    }

    [Theory]
    [InlineData(true, true, false)]
    [InlineData(false, false, false)]
    [InlineData(false, true, true)]
    public void A_unit_is_destroyed_at_once_or_dies(bool immediate, bool isDestroyed, bool isThing)
    {
        if (isThing)
            Param.SetEntity(1, Create(Thing));

        var entity = Param.GetEntity(1)!;
        Play(Clip<FcDestroyEntity>(new FcDestroyEntityMeta { Ent = FsParamIndex.Param1, Immediate = immediate }));
        Assert.Equal((isDestroyed, isDestroyed), (entity.Destroyed, !entity.Enabled));
        Assert.Equal(!isDestroyed, entity.Unit is { IsAlive: false });
    }

    [Fact]
    public void An_entity_is_switched_the_other_way_in_the_end_however_it_was_before()
    {
        Owner.Enabled = false;
        Play(Clip<FcEntityStateCtrl>(new FcEntityStateCtrlMeta()), 40);
        Assert.False(Owner.Enabled);
        Run(1);
        Assert.True(Owner.Enabled);
    }

    [Fact]
    public void A_component_works_when_the_last_clip_lets_go_of_it()
    {
        var off = new FcComCtrlMeta { ComType = nameof(ComPhysics2D), Enable = false };
        Play(Clip<FcComCtrl>(off), 40);
        Play(Clip<FcComCtrl>(off), 80);
        Run(1);
        Assert.False(Owner.Physics2D!.Enabled);
        Run(1);
        Assert.True(Owner.Physics2D.Enabled);
    }

    [Theory]
    [InlineData(false, 3, 3)]
    [InlineData(true, 3, 5)]
    public void Who_is_held_may_hold_those_after_it(bool check, long first, long second)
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
    public void An_entity_is_turned_switched_and_put_back_to_where_it_was()
    {
        Define(
            Thing,
            Com<ComTransform2D>(),
            Com<ComTransformRecorder>(new ResTransformRecorder()),
            Com<ComAttrRecorder>(new ResAttrRecorder { AttrTypes = [AttrType.MoveSpeed] }));
        var thing = Create(Thing);
        var speed = thing.Attr.GetAttrValue(AttrType.MoveSpeed);
        Param.SetEntity(0, thing);
        Run(1);
        Play(Clip<FcSetEntityDir>(new FcSetEntityDirMeta { Dir = new() { Type = DirParamType.FixedDir, Angle = 7 * One } }));
        thing.Attr.InitAttrAttr(AttrType.MoveSpeed, 9 * One);
        Assert.Equal(7 * One - FixedMath.TwoPi, thing.Transform2D.Angle);

        Run(1);
        Play(Clip<FcRevertTransform>(new FcRevertTransformMeta()));
        Play(Clip<FcRevertAttr>(new FcRevertAttrMeta()));
        Assert.Equal((0, speed), (thing.Transform2D.Angle, thing.Attr.GetAttrValue(AttrType.MoveSpeed)));

        Play(Clip<FcSetEntityState>(new FcSetEntityStateMeta()));
        Run(1);
        Assert.False(thing.Enabled);
    }

    [Fact]
    public void A_lift_follows_its_curve_and_ends_on_the_ground()
    {
        Play(Clip<FcHeightPosCtrl>(new FcHeightPosCtrlMeta { Curve = Line(One, 2 * One), Mul = Length(3 * One) }), 80);
        Assert.Equal(3 * One, Owner.Transform2D.HeightPos);
        Run(1);
        Assert.Equal(4_500_000, Owner.Transform2D.HeightPos);
        Run(1);
        Assert.Equal(0, Owner.Transform2D.HeightPos);
    }

    [Fact]
    public void An_attribute_changes_for_the_time_of_a_clip_along_a_curve_or_for_good()
    {
        Assert.Equal([0, 4, 0], Speeds(Clip<FcChangeAttr>(new FcChangeAttrMeta
        {
            AttrType = AttrType.MoveSpeed, ChangeParam = AttrParam.Add1, Val = Length(4 * One),
        })));
        Assert.Equal([0, 3, 0], Speeds(Clip<FcChangeAttrCurve>(new FcChangeAttrCurveMeta
        {
            AttrType = AttrType.MoveSpeed, ChangeParam = AttrParam.Add1, Curve = Line(One, 2 * One), Scale = Length(2 * One),
        })));
        Assert.Equal([0, 4, 4], Speeds(Clip<FcChangeAttrTick>(new FcChangeAttrTickMeta
        {
            AttrType = AttrType.MoveSpeed, ChangeParam = AttrParam.Add1, Val = Length(4 * One),
        })));
    }

    [Fact]
    public void A_state_lasts_until_the_last_clip_that_holds_it_stops()
    {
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

    [Theory]
    [InlineData(100, "001001")]
    [InlineData(40, "111111")]
    [InlineData(0, "111111")]
    public void An_aura_pulses_in_whole_frames(int refreshMs, string pulses) =>
        Assert.Equal(pulses, PlayAura(new FcAurasMeta { RefreshTimeMs = refreshMs }));

    [Fact]
    public void An_aura_can_stay_where_it_began_and_rests_while_its_owner_is_dead()
    {
        Assert.Equal("000000", PlayAura(new FcAurasMeta { RefreshTimeMs = 0 }, ownerLeaves: true));
        Assert.Equal("111111", PlayAura(new FcAurasMeta { RefreshTimeMs = 0, Attach = false }, ownerLeaves: true));

        Owner.Unit!.GoDie(DeathReason.Logic, null);
        Assert.Equal("000000", PlayAura(new FcAurasMeta { RefreshTimeMs = 0, Attach = false }));
        Assert.Equal("111111", PlayAura(new FcAurasMeta { RefreshTimeMs = 0, Attach = false, CheckAlive = false }));
    }

    [Theory]
    [InlineData(true, "1011")]
    [InlineData(false, "1000")]
    public void An_entity_changes_its_aura_for_a_while_or_for_good(bool reset, string pulses)
    {
        Save(Id, new BuffRes { ResId = Id });
        var auras = new ResAuras { Items = [new() { BuffResId = Id, RefreshTimeMs = 40 }, new()] };
        Define(Thing, Com<ComTransform2D>(), Com<ComAuras>(auras));
        Param.SetEntity(0, Create(Thing));
        Assert.Equal(pulses, string.Concat(Enumerable.Range(0, 4).Select(frame =>
        {
            if (frame == 1)
                Play(Clip<FcSwitchAruras>(new FcSwitchArurasMeta { Index = 1, ResetOnEnd = reset }), 80);

            Target.Buff.RemoveBuff(Id, Param.GetEntity(0));
            Run(1);
            return Target.Buff.HasBuff(Id) ? '1' : '0';
        })));
    }

    [Fact]
    public void The_aura_of_a_skill_rests_while_the_clip_lasts()
    {
        var record = new SkillRes { ResId = Id };
        record.SetType(typeof(SkillAuras));
        Save(Id, record);
        Define(Thing, Com<ComTransform2D>(), Com<ComSkill>(new SkillResMeta { PassiveSkills = [Id] }));
        var thing = Create(Thing);
        Param.SetEntity(0, thing);
        var aura = (SkillAuras)thing.Skill!.GetSkillByBaseId(Id)!;

        Play(Clip<FcCtrlAruras>(new FcCtrlArurasMeta { SkillId = Id }), 40);
        Assert.False(aura.IsActive);
        Run(1);
        Assert.True(aura.IsActive);
    }

    private Entity[] Play(FcCreateEntityMeta meta)
    {
        Play(Clip<FcCreateEntity>(meta), 40);
        return [.. Enumerable.Range(4, meta.Cnt.Int).Select(slot => Param.GetEntity(slot)!)];
    }

    /// <summary>What is added to the speed before, in the middle of and after a clip of two frames.</summary>
    private long[] Speeds(FunctionClipRes clip)
    {
        long Speed() => Owner.Attr.GetAttrValue(AttrType.MoveSpeed) / One;
        var speeds = new List<long> { Speed() };
        Play(clip, 80);
        Run(1);
        speeds.Add(Speed());
        Run(1);
        speeds.Add(Speed());
        return [.. speeds.Select(speed => speed - speeds[0])];
    }

    /// <summary>For each of six frames, whether the target got the buff.</summary>
    private string PlayAura(FcAurasMeta meta, bool ownerLeaves = false)
    {
        Save(Id, new BuffRes { ResId = Id });
        meta.BuffResId = Id;
        Owner.Transform2D.Pos = Vector2d.Zero;
        Run(2);
        Play(Clip<FcAuras>(meta), 240);
        if (ownerLeaves)
            Owner.Transform2D.Pos = new Vector2d(25 * One, 0);

        return string.Concat(Enumerable.Range(0, 6).Select(_ =>
        {
            Run(1);
            var pulsed = Target.Buff.HasBuff(Id);
            Target.Buff.RemoveBuff(Id, Owner);
            return pulsed ? '1' : '0';
        }));
    }
}

/// <summary>Sight that a clip gives, where battles have darkness.</summary>
public sealed class SightClipTests() : BattleFixture(Meadow(), fullView: false)
{
    [Fact]
    public void A_camp_sees_a_place_while_the_clip_lasts()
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
        param.SetEntity(0, Create(id, camp: 3));
        Context.FuncSeqMgr.ExecFunctionSeq(id, param, 0);

        var field = Map.GetViewField(3);
        Run(2);
        Assert.Equal((true, true, false), (field.Check(5, 5), field.Check(7, 5), field.Check(8, 5)));
        Run(2);
        Assert.False(field.Check(5, 5));
    }
}
