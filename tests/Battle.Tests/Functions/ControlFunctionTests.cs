namespace Skirmish.Battle.Tests;

public sealed class ControlFunctionTests : FunctionFixture
{
    [Theory]
    [InlineData(0, 500_000, 3000)]
    [InlineData(1000, 500_000, 5000)]
    [InlineData(0, 0, 6000)]
    public void A_cool_down_gets_shorter_by_a_time_or_else_a_share(int timeMs, long ratio, int left)
    {
        var skill = new SkillRes { ResId = Kind, CdMs = 6000, Flag = SkillFlag.InitCd };
        skill.SetType(typeof(SkillEmpty));
        Save(Kind, skill);
        Exec<FnAddSkill>(new FnAddSkillMeta { Ent = EntitySelection.Executer, SkillId = Kind });
        Exec<FnReduceSkillCd>(new FnReduceSkillCdMeta { SkillIds = [Kind], TimeMs = timeMs, Ratio = ratio });
        Assert.InRange(Executor.Skill!.GetSkillByBaseId(Kind)!.CdLeftTimeMs, left - 1, left + 1);
    }

    [Fact]
    public void Each_off_needs_its_own_on_unless_it_changed_nothing()
    {
        var com = Target.Physics2D!;
        Switch(false, noOverlap: true);
        Switch(false, noOverlap: true);
        Switch(true);
        Assert.True(com.SelfEnabled);

        Switch(false);
        Switch(false);
        Switch(true);
        Assert.False(com.SelfEnabled);

        void Switch(bool on, bool noOverlap = false) =>
            Exec<FnComCtrl>(new FnComCtrlMeta { ComType = nameof(ComPhysics2D), State = on, NoOverlap = noOverlap });
    }

    [Fact]
    public void Owners_never_go_round_in_a_circle()
    {
        Assert.True(Exec<FnSetParent>());
        Assert.Same(Executor, Target.DirectOwner);
        Assert.False(Exec<FnSetParent>(new FnSetParentMeta { Parent = EntitySelection.Target, Child = EntitySelection.Executer }));
        Assert.False(Exec<FnSetParent>(new FnSetParentMeta { Child = EntitySelection.Executer }));
        Assert.Same(Executor, Target.GetOwnerEntity());

        Assert.True(Exec<FnSetParent>(new FnSetParentMeta { Parent = EntitySelection.None }));
        Assert.Null(Target.DirectOwner);
    }

    [Fact]
    public void An_entity_changes_sides()
    {
        Exec<FnChangeCamp>();
        Assert.Equal(1u, Target.CampId);
    }

    [Fact]
    public void A_sequence_gets_both_entities_and_their_owners()
    {
        Target.DirectOwner = Stand(1);
        var check = Clip<FcCommonFilter>(new FcCommonFilterMeta
        {
            Src = (FsParamIndex)1,
            Tgt = (FsParamIndex)3,
            Success = new() { Tar = (FsParamIndex)3, Fn = Note("owner") },
            Filter = [Filter<TfOwner>(new TfOwnerMeta { Parent = EntitySelection.Target, Child = EntitySelection.Executer })],
        });
        Save(Kind, new FunctionSeqRes { ResId = Kind, Clips = [check] });
        Exec<FnFunctionSeq>(new FnFunctionSeqMeta { SeqId = Kind });
        Assert.Equal(("owner", Target.DirectOwner), Assert.Single(FnNote.Notes));
    }
}
