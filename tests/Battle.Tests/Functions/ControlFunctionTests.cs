/*
 * Checks functions that change skills, components, owners, camps and sequences by running them and
 * reading the state they leave. Exec runs a function from Executor on Target unless its meta
 * selects other entities, and returns whether it succeeded. Several tests call it repeatedly, and
 * later steps build on the state of earlier ones.
 */
namespace Skirmish.Battle.Tests;

public sealed class ControlFunctionTests : FunctionFixture
{
    /// <summary>
    /// The skill begins with its full cooldown of 6000 ms. Half of it leaves 3000, a time of 1000
    /// takes precedence over the ratio and leaves 5000, and with both at 0 nothing changes.
    /// </summary>
    [Theory]
    [InlineData(0, 500_000, 3000)]
    [InlineData(1000, 500_000, 5000)]
    [InlineData(0, 0, 6000)]
    public void A_cooldown_is_reduced_by_a_time_or_otherwise_by_a_ratio(int timeMs, long ratio, int remainingMs)
    {
        var skill = new SkillRes { ResId = TestId, CdMs = 6000, Flag = SkillFlag.InitCd };
        skill.SetType(typeof(SkillEmpty));
        Save(TestId, skill);
        Exec<FnAddSkill>(new FnAddSkillMeta { Ent = EntitySelection.Executer, SkillId = TestId });
        Exec<FnReduceSkillCd>(new FnReduceSkillCdMeta { SkillIds = [TestId], TimeMs = timeMs, Ratio = ratio });
        Assert.InRange(Executor.Skill!.GetSkillByBaseId(TestId)!.CdLeftTimeMs, remainingMs - 1, remainingMs + 1);
    }

    [Fact]
    public void A_component_is_enabled_after_as_many_calls_as_have_disabled_it()
    {
        var com = Target.Physics2D!;
        // With noOverlap the second call adds no further disable, so a single enable is enough.
        SetEnabled(false, noOverlap: true);
        SetEnabled(false, noOverlap: true);
        SetEnabled(true);
        Assert.True(com.SelfEnabled);

        // Without noOverlap both calls count, and one enable leaves the component disabled.
        SetEnabled(false);
        SetEnabled(false);
        SetEnabled(true);
        Assert.False(com.SelfEnabled);

        void SetEnabled(bool isEnabled, bool noOverlap = false) =>
            Exec<FnComCtrl>(new FnComCtrlMeta { ComType = nameof(ComPhysics2D), State = isEnabled, NoOverlap = noOverlap });
    }

    [Fact]
    public void An_entity_cannot_own_itself_directly_or_indirectly()
    {
        Assert.True(Exec<FnSetParent>());
        Assert.Same(Executor, Target.DirectOwner);
        // Target already belongs to Executor, so the reverse link would close a loop that a walk
        // up the owners could never leave.
        Assert.False(Exec<FnSetParent>(new FnSetParentMeta { Parent = EntitySelection.Target, Child = EntitySelection.Executer }));
        Assert.False(Exec<FnSetParent>(new FnSetParentMeta { Child = EntitySelection.Executer }));
        Assert.Same(Executor, Target.GetOwnerEntity());

        // Selecting no parent is a valid request that removes the owner, not a failure.
        Assert.True(Exec<FnSetParent>(new FnSetParentMeta { Parent = EntitySelection.None }));
        Assert.Null(Target.DirectOwner);
    }

    [Fact]
    public void FnChangeCamp_moves_an_entity_to_the_camp_of_another_one()
    {
        Exec<FnChangeCamp>();
        // Target starts in camp 2 and takes over camp 1 from Executor.
        Assert.Equal(1u, Target.CampId);
    }

    [Fact]
    public void A_sequence_receives_both_entities_and_their_owners()
    {
        Target.DirectOwner = CreateUnit(1);
        // Slot 1 must hold the target and slot 3 its owner. The filter passes only if the entity
        // in slot 3 owns the one in slot 1, and the log then records slot 3.
        var check = Clip<FcCommonFilter>(new FcCommonFilterMeta
        {
            Src = (FsParamIndex)1,
            Tgt = (FsParamIndex)3,
            Success = new() { Tar = (FsParamIndex)3, Fn = LogCall("owner") },
            Filter = [Filter<TfOwner>(new TfOwnerMeta { Parent = EntitySelection.Target, Child = EntitySelection.Executer })],
        });
        Save(TestId, new FunctionSeqRes { ResId = TestId, Clips = [check] });
        Exec<FnFunctionSeq>(new FnFunctionSeqMeta { SeqId = TestId });
        Assert.Equal(("owner", Target.DirectOwner), Assert.Single(FnLog.Entries));
    }
}
