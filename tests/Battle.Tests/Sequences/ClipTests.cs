/*
 * Checks clips that move an entity, modify attacks, add buffs, deal conditional damage or choose
 * between actions. Each test plays a clip on the units of the fixture, advances the battle with
 * Run and compares positions, health or flags with exact values. A frame lasts 40 ms and One is
 * 1,000,000, so the expected numbers follow from the duration and the speed. Several tests also
 * check that the clip releases its movement lock or its effect when it ends.
 */
namespace Skirmish.Battle.Tests;

public sealed class ClipTests : ClipFixture
{
    private Vector2d Pos => Owner.Transform2D.Pos;

    /// <summary>
    /// 100 ms need three frames, and the third counts as a full 40 ms, so the entity moves 120 /
    /// 100 of the offset, which is 1.2 units. 120 ms fit exactly and give 1.0.
    /// </summary>
    [Theory]
    [InlineData(100, 1_200_000)]
    [InlineData(120, 1_000_000)]
    public void FcMoveEntity_moves_evenly_and_the_last_frame_counts_completely(int duration, long distance)
    {
        Play(Clip<FcMoveEntity>(new FcMoveEntityMeta { Ent = 0, Offset = new() { Offset = new(One, 0) } }), duration);
        Assert.False(Owner.Abnormity.CheckSelfCanMove());
        Run(4);
        Assert.InRange(Pos.x, distance - 2, distance);
        Assert.True(Owner.Abnormity.CheckSelfCanMove());
    }

    [Fact]
    public void FcDirMove_moves_the_entity_in_the_direction_at_the_speed()
    {
        // Slot 0 holds this vector and the entity side by side. The length 3 of the vector has no
        // influence: one frame at speed 5 moves 5 * 0.04 = 0.2 units.
        Param.SetVector(0, new Vector2d(0, 3 * One));
        Play(Clip<FcDirMove>(new FcDirMoveMeta
        {
            Ent = 0, Dir = new() { Type = DirParamType.SelectedVector }, Speed = new() { Len = 5 * One }, AdjustDir = true,
        }), 200);
        Run(1);
        Assert.Equal(new Vector2d(0, 200_000), Pos);
        Assert.Equal(FixedMath.PiOver2, Owner.Transform2D.Angle);
    }

    /// <summary>
    /// Without uniform speed the duration sets the pace: 5 units in 200 ms are 1 unit per frame.
    /// With it, speed 10 gives 0.4 per frame. After 10 frames 4 units are covered and the rest
    /// equals Dist, so the entity is put on the target long before the 2000 ms are over.
    /// </summary>
    [Theory]
    [InlineData(false, 1_000_000, 2_000_000, 5)]
    [InlineData(true, 400_000, 800_000, 10)]
    public void FcMoveToTarget_ends_exactly_at_the_target(bool uniform, long first, long second, int frames)
    {
        Play(Clip<FcMoveToTarget>(new FcMoveToTargetMeta
        {
            Ent = 0,
            Pos = new() { Type = PosParamType.SelectedEntityPos, Index1 = FsParamIndex.Param1 },
            UniformSpeed = uniform,
            Speed = 10 * One,
            Dist = new() { Len = uniform ? One : 0 },
        }), uniform ? 2000 : 200);
        Run(1);
        Assert.Equal(first, Pos.x);
        Run(1);
        Assert.Equal(second, Pos.x);
        Run(frames - 2);
        Assert.Equal(Target.Transform2D.Pos, Pos);
        Assert.Equal(0u, Owner.Abnormity.GetMask());
    }

    [Fact]
    public void FcJumpToPos_lands_exactly_at_the_position()
    {
        Play(Clip<FcJumpToPos>(new FcJumpToPosMeta { Pos = new() { Type = PosParamType.FixedPos, Pos = new(4 * One, 0) } }), 400);
        Run(5);
        // Five of the ten frames have passed, so the entity is in the middle of its jump and off
        // the ground.
        Assert.InRange(Owner.Transform2D.HeightPos, 300_000, 500_000);
        Run(5);
        Assert.Equal((4 * One, 0), (Pos.x, Owner.Transform2D.HeightPos));
        Assert.Equal(0u, Owner.Abnormity.GetMask());
    }

    [Fact]
    public void FcAttackModify_doubles_every_third_attack_while_the_clip_runs()
    {
        Play(Clip<FcAttackModify>(new FcAttackModifyMeta { LoopCnt = 3, AtkRatio = new() { Len = 2 * One } }), 40);
        // Attack does not advance the battle, so all six attacks fall within the clip's single
        // frame.
        var damage = Enumerable.Range(0, 6).Select(_ => Attack()).ToList();
        Assert.Equal([1, 1, 2, 1, 1, 2], damage);

        Run(2);
        Assert.Equal([1, 1, 1], Enumerable.Range(0, 3).Select(_ => Attack()));
    }

    [Fact]
    public void A_random_number_is_only_drawn_if_the_probability_is_below_1()
    {
        Play(Clip<FcBeAttackModify>(new FcBeAttackModifyMeta { Ent = FsParamIndex.Param1 }), 40);
        var seed = Context.Random.CurrentSeed;
        Attack();
        Assert.Equal(seed, Context.Random.CurrentSeed);

        // A Len of 1 is a probability of one millionth. The draw alone changes the seed, whether
        // or not the modification then applies.
        Play(Clip<FcBeAttackModify>(new FcBeAttackModifyMeta { Ent = FsParamIndex.Param1, Prob = new() { Len = 1 } }), 40);
        Attack();
        Assert.NotEqual(seed, Context.Random.CurrentSeed);
    }

    [Fact]
    public void FcAddBuff_removes_its_buff_at_the_end_of_the_clip()
    {
        Save(Id, new BuffRes { ResId = Id });
        Play(Clip<FcAddBuff>(new FcAddBuffMeta { BuffResId = Id, LifeTimeMs = new() { Len = 700 * One } }), 40);
        Assert.Equal(700, Target.Buff.GetBuff(Id)!.LifeTimeMs);
        // The buff could last 700 ms, but the clip is over after one frame and takes it away
        // early.
        Run(1);
        Assert.False(Target.Buff.HasBuff(Id));
    }

    [Fact]
    public void Conditional_damage_uses_the_first_matching_item_and_conditional_healing_all_of_them()
    {
        // The clips go through two slots from slot 1 on, so the owner in slot 2 is the one that
        // the enemy filter rejects. The target loses only 50 from the first item, the owner 20
        // from the second. Healing adds both items for the target, 50 + 5 + 2 = 57, and one for
        // the owner, 80 + 2 = 82.
        Param.SetEntity(2, Owner);
        var enemy = Filter<TfCamp>(new TfCampMeta { Camp = CampTypeMask.EnemyCamp });
        Play(Clip<FcConditionDamage>(new FcConditionDamageMeta
        {
            Cnt = new() { Int = 2 },
            Items = [new() { Filter = [enemy], Value = new() { Len = 50 * One } }, new() { Value = new() { Len = 20 * One } }],
        }), 0);
        Assert.Equal((50, 80), (Hp(Target), Hp(Owner)));

        Play(Clip<FcConditionRecover>(new FcConditionRecoverMeta
        {
            Cnt = new() { Int = 2 },
            Items = [new() { Filter = [enemy], Value = new() { Len = 5 * One } }, new() { Value = new() { Len = 2 * One } }],
        }), 0);
        Assert.Equal((57, 82), (Hp(Target), Hp(Owner)));
    }

    /// <summary>The entity in slot 1 is dead, and slots 5 and 6 are empty.</summary>
    public static TheoryData<FunctionClipRes, bool> Conditions => new()
    {
        { CheckState(EntityCheckType.Valid), true },
        { CheckState(EntityCheckType.Alive), false },
        { CheckState(EntityCheckType.Enable), true },
        { Clip<FcCheckEntityEqual>(new FcCheckEntityEqualMeta()), false },
        { Clip<FcCheckEntityEqual>(new FcCheckEntityEqualMeta { Index2 = 0 }), true },
        { Clip<FcCheckEntityEqual>(new FcCheckEntityEqualMeta { Index1 = FsParamIndex.Param5, Index2 = FsParamIndex.Param6 }), true },
        { Clip<FcIntCompare>(new FcIntCompareMeta { Val1 = Number(2), Op = ComparisonOperator.Less, Val2 = Number(3) }), true },
        { Clip<FcIntCompare>(new FcIntCompareMeta { Val1 = Number(3), Op = ComparisonOperator.Less, Val2 = Number(3) }), false },
        { Clip<FcFixedNumberCompare>(new FcFixedNumberCompareMeta { Val1 = Length(One), Val2 = Length(One) }), true },
        { Clip<FcFixedNumberCompare>(new FcFixedNumberCompareMeta { Val1 = Length(One), Val2 = Length(One + 1) }), false },
        { IsHole(x: One), false },
        { IsHole(x: -One), true },
    };

    [Theory, MemberData(nameof(Conditions))]
    public void A_condition_runs_one_of_two_actions(FunctionClipRes condition, bool isTrue)
    {
        // The target must die before the clip plays, since the Alive row expects false while Valid
        // and Enable still hold for a dead unit.
        Target.Unit!.ReduceHp(100 * One, true, null);
        // Each row needs a clip whose meta derives from ConditionClipMeta, or this cast throws.
        // Both actions hit the owner with different amounts, so 99 means success, 98 failure and
        // 97 would mean that both ran.
        var meta = (ConditionClipMeta)condition.Meta!;
        (meta.Success, meta.Fail) = (ReduceHpAction(1), ReduceHpAction(2));
        Play(condition);
        Assert.Equal(isTrue ? 99 : 98, Hp(Owner));
    }

    private static FunctionClipRes IsHole(long x) => Clip<FcCheckTerrainMask>(new FcCheckTerrainMaskMeta
    {
        Pos = new() { Type = PosParamType.FixedPos, Pos = new(x, One) }, Mask = PhysicsLayer.Hole,
    });

    private static FunctionClipRes CheckState(EntityCheckType check) =>
        Clip<FcCheckEntityState>(new FcCheckEntityStateMeta { Index = FsParamIndex.Param1, CheckType = check });

    /// <summary>
    /// Sends one attack of 1 from the owner to the target. BeAttack gets the info by reference, so
    /// the damage read afterwards includes what running clips changed.
    /// </summary>
    private long Attack()
    {
        var info = new AttackInfo(Owner, One, 0, DamageType.Physical, 0, true);
        Target.Unit!.BeAttack(ref info);
        return info.Damage / One;
    }
}
