/*
 * Runs clips inside the sequence of a skill and checks what they do to the skill, its slot and the
 * units around. CreateSkill saves the clips as a sequence and adds a skill that refers to it; Cast
 * also presses that skill at once. Both save under the same id, so a test builds one such skill,
 * and a second sequence needs another id. After that, tests press again, deal hits or let time
 * pass.
 */
namespace Skirmish.Battle.Tests;

public sealed class SkillClipTests : SkillFixture
{
    private const uint Seq = 900290;

    [Fact]
    public void FcSkillInput_waits_for_the_next_matching_input()
    {
        var skill = Cast(1000, Clip<FcSkillInput>(new FcSkillInputMeta
        {
            CtrlFlag = CtrlFlag.Release,
            InputType = CastType.Unit,
            StoreIndex = FsParamIndex.Param5,
            InputAction = new() { Tar = FsParamIndex.Param5, Fn = ReduceHp(10) },
        }));
        var other = CreateUnit(8);
        Press(skill, target: other);
        // The first press is not a release, so the clip keeps waiting. Of the two releases below
        // just one costs 10, because the clip stops listening after its first match.
        Assert.Equal(0, GetLostHp(other));
        Press(skill, SkillInputType.Release, target: other);
        Press(skill, SkillInputType.Release, target: other);
        Assert.Equal(10, GetLostHp(other));
    }

    [Fact]
    public void FcSkillEnergyShow_shows_the_remaining_time_on_the_button()
    {
        // After 1000 of 2000 ms half of the time remains, hence One / 2. Another 1040 ms lead to
        // 2040, just past the end, where the button no longer shows energy.
        var skill = Cast(2000, Clip<FcSkillEnergyShow>(new FcSkillEnergyShowMeta()));
        RunMs(1000);
        Assert.Equal((true, One / 2), (skill.NeedEnergy, skill.EnergyRatio));
        RunMs(1040);
        Assert.False(skill.NeedEnergy);
    }

    [Fact]
    public void A_sequence_continues_after_its_skill_was_removed()
    {
        var startCooldown = Clip<FcSkillCooldown>(new FcSkillCooldownMeta());
        var reduceHp = Clip<FcExecFunction>(new FcExecFunctionMeta { Target = 0, Fns = ReduceHp(10) });
        (startCooldown.StartTimeMs, reduceHp.StartTimeMs) = (400, 480);
        Save(Seq + 1, new FunctionSeqRes { ResId = Seq + 1, Clips = [startCooldown, reduceHp] });
        var skill = Cast(1000);
        var param = FsParam.Alloc();
        param.SetEntity(0, Caster);
        param.SetObject(0, skill);
        Context.FuncSeqMgr.ExecFunctionSeq(Seq + 1, param, 0);
        Caster.Skill!.RemoveSkill(skill);
        RunMs(800);
        Assert.Equal(10, GetLostHp(Caster));
    }

    [Fact]
    public void FcChangeSkill_replaces_a_skill_while_the_clip_runs()
    {
        var original = Cast(400, Clip<FcChangeSkill>(new FcChangeSkillMeta
        {
            SkillId = AddSkill<SkillEmpty>().Res.ResId, Create = true, Slot = 0,
        }));
        // The default is set while the temporary skill holds the slot and does not push it out. It
        // is what the slot returns to after 400 ms, when the created skill is also taken off the
        // list.
        Caster.Skill!.SetSlotDefault(0, original);
        Assert.IsType<SkillEmpty>(Caster.Skill.GetSkillBySlot(0));
        var count = Caster.Skill.Skills.Count;
        RunMs(480);
        Assert.Same(original, Caster.Skill.GetSkillBySlot(0));
        Assert.Equal(count - 1, Caster.Skill.Skills.Count);
    }

    [Fact]
    public void A_temporary_skill_is_removed_even_if_the_original_one_was_exchanged()
    {
        var temporary = AddSkill<SkillEmpty>().Res.ResId;
        var original = CreateSkill(400, Clip<FcChangeSkill>(new FcChangeSkillMeta { SkillId = temporary, Create = true }));
        Caster.Skill!.SetSlotDefault(0, original);
        Press(original);
        Assert.IsType<SkillEmpty>(Caster.Skill.GetSkillBySlot(0));
        Caster.Skill.ChangeSkill(original.Res.ResId);
        RunMs(480);
        // Compares the type and not the instance, because the original skill was exchanged while
        // the temporary one was in the slot.
        Assert.IsType<SkillFunctionSeq>(Caster.Skill.GetSkillBySlot(0));
    }

    [Fact]
    public void FcIncSkillStore_adds_charges_at_an_interval_of_battle_time()
    {
        var skill = Cast(2000, Clip<FcIncSkillStore>(new FcIncSkillStoreMeta { ExecIntervalMs = 100 }));
        // Raises the limit so that it cannot hold back the charges counted below.
        skill.ChangeAttr(SkillAttrType.MaxStoreCount, SkillAttrModifyType.Add1, 10 * One, false);
        var before = skill.CurStoreCount;
        int[] counts = [.. Enumerable.Range(0, 10).Select(_ =>
        {
            Run(1);
            return skill.CurStoreCount - before;
        })];
        // A frame takes 40 ms, and the count is the elapsed time divided by 100, rounded down: 120
        // ms give 1, 200 give 2, 280 still 2 and 400 give 4. Restarting the interval at the frame
        // of each charge would drift to 120, 240 and 360, and end at 3.
        Assert.Equal([0, 0, 1, 1, 2, 2, 2, 3, 3, 4], counts);
    }

    [Fact]
    public void FcEnsureSkillEntityCount_keeps_the_newest_entities()
    {
        Entity[] summons = [.. Enumerable.Range(10, 4).Select(x => Create(Summon, x * One, One))];
        var skill = CreateSkill(
            400,
            Clip<FcEnsureSkillEntityCount>(new FcEnsureSkillEntityCountMeta { Mode = SelectSkillEntityMode.CurrentSkill, Count = 2 }),
            Clip<FcGetSkillEntity>(new FcGetSkillEntityMeta { Mode = SelectSkillEntityMode.All, Cnt = 3, CntStore = FsParamIndex.Param3 }),
            Clip<FcIntCompare>(new FcIntCompareMeta
            {
                Val1 = new() { Type = IntParamType.SelectedInt, Index1 = FsParamIndex.Param3 },
                Val2 = new() { Int = 2 },
                Success = new() { Tar = FsParamIndex.Param1, TgtCnt = new() { Int = 2 }, Fn = ReduceHp(7) },
            }));
        Array.ForEach(summons, skill.EntityGroup.AddEntity);
        Press(skill);
        Assert.Equal([summons[2], summons[3]], Summons);
        Assert.All(Summons, summon => Assert.Equal(93, summon.Unit!.HpAttr.Value / One));
        Assert.Equal(2, skill.EntityGroup.ValidEntityCount);
    }

    [Fact]
    public void FcWaitSuffer_waits_for_one_hit_of_a_matching_type()
    {
        var other = CreateUnit(8);
        Cast(
            2000,
            Clip<FcWaitSuffer>(new FcWaitSufferMeta { DmgType = DamageTypeMask.Magical, SAction = new() { Tar = 0, Fn = ReduceHp(10) } }));
        Hit(Caster, other, 1);
        Assert.Equal(1, GetLostHp(Caster));
        Hit(Caster, other, 1, type: DamageType.Magical);
        Hit(Caster, other, 1, type: DamageType.Magical);
        // Three hits of 1 plus a single reaction of 10 make 13. A reaction to both magical hits
        // would make 23.
        Assert.Equal(13, GetLostHp(Caster));
    }

    private SkillFunctionSeq Cast(int durationMs, params FunctionClipRes[] clips)
    {
        var skill = CreateSkill(durationMs, clips);
        Press(skill);
        return skill;
    }

    /// <summary>Creates a skill whose sequence runs these clips in parallel.</summary>
    private SkillFunctionSeq CreateSkill(int durationMs, params FunctionClipRes[] clips)
    {
        // Equal durations let the clips run side by side, and the index as priority settles their
        // order within a frame. This changes the clips that were passed in.
        for (var i = 0; i < clips.Length; i++)
            (clips[i].DurationMs, clips[i].Priority) = (durationMs, i);

        Save(Seq, new FunctionSeqRes { ResId = Seq, Clips = clips });
        return AddSkill<SkillFunctionSeq>(new SkillFunctionSeqMeta { FcId = Seq });
    }
}
