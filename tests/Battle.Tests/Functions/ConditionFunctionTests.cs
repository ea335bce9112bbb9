namespace Skirmish.Battle.Tests;

/// <summary>The target has half of its points left and carries a buff of level 3 for two frames.</summary>
public sealed class ConditionFunctionTests : FunctionFixture
{
    public ConditionFunctionTests()
    {
        Save(Kind, new BuffRes { ResId = Kind, Acts = [new(), new(), new()] });
        Target.Buff.AddBuff(Kind, 0, Executor, 3, 0);
        Target.Attr.InitAttrAttr(AttrType.Hp, 50 * One);
        Run(2);
    }

    public static TheoryData<FunctionRes, string> Questions => new()
    {
        { Ask<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind }), "yes" },
        { Ask<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind, Src = EntitySelection.Executer }), "yes" },
        { Ask<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind, Src = EntitySelection.Target }), "no" },
        { Ask<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind, TargetType = EntitySelection.None }), "" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = Kind, FnDef = Note("any"), FnLvl = [Level(1), Level(3)] }), "3" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = Kind, FnDef = Note("any"), FnLvl = [Level(1)] }), "any" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = 1, FnDef = Note("any"), FnLvl = [Level(3)] }), "any" },
        { Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta { BuffId = Kind, TimeMs = 80, GeFuncs = Note("old"), LFuncs = Note("new") }), "old" },
        { Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta { BuffId = Kind, TimeMs = 81, GeFuncs = Note("old"), LFuncs = Note("new") }), "new" },
        { Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta { BuffId = 1, TimeMs = 0, GeFuncs = Note("old"), LFuncs = Note("new") }), "new" },
        { Ask<FnCheckComEnable>(new FnCheckComEnableMeta { ComType = nameof(ComPhysics2D) }), "yes" },
        { Ask<FnCheckComEnable>(new FnCheckComEnableMeta { ComType = nameof(ComMovement) }), "" },
        { Fn<FnCheckDistance>(new FnCheckDistanceMeta { Dist = 3 * One, LEFuncs = Note("near"), GFuncs = Note("far") }), "near" },
        { Fn<FnCheckDistance>(new FnCheckDistanceMeta { Dist = 2 * One, LEFuncs = Note("near"), GFuncs = Note("far") }), "far" },
        { Ask<FnCheckEntityValid>(new FnCheckEntityValidMeta()), "yes" },
        { Ask<FnCheckEntityValid>(new FnCheckEntityValidMeta { Target = EntitySelection.None }), "no" },
        { Ask<FnCheckHiddenLayer>(new FnCheckHiddenLayerMeta()), "no" },
        { Fn<FnCheckHp>(new FnCheckHpMeta { Ratio = One / 2, LFuncs = Note("weak"), GeFuncs = Note("strong") }), "strong" },
        { Fn<FnCheckHp>(new FnCheckHpMeta { Ratio = One / 2 + 1, LFuncs = Note("weak"), GeFuncs = Note("strong") }), "weak" },
        { Fn<FnCheckTalent>(new FnCheckTalentMeta { DefFns = Note("any") }), "any" },
        { Fn<FnCheckTalentTask>(new FnCheckTalentTaskMeta { DefFns = Note("any") }), "any" },
        { Ask<FnFilter>(new FnFilterMeta { Res = [Filter<TfCampId>(new TfCampIdMeta { CampId = 2 })] }), "yes" },
        { Ask<FnFilter>(new FnFilterMeta { Res = [Filter<TfMidCamp>()] }), "no" },
        { Fn<FnFilterTarget>(new FnFilterTargetMeta { Functions = Note("foe"), FailFuncs = Note("other") }), "foe" },
        { Fn<FnFilterTarget>(new FnFilterTargetMeta { CampFilter = CampTypeMask.Self, Functions = Note("own"), FailFuncs = Note("other") }), "other" },
    };

    [Theory]
    [MemberData(nameof(Questions))]
    public void One_of_the_lists_runs_on_the_same_target(FunctionRes question, string answer)
    {
        Assert.Equal(answer != "", Exec(question));
        Assert.Equal(answer, Noted);
        Assert.All(FnNote.Notes, note => Assert.Same(Target, note.Target));
    }

    private static FunctionRes Ask<T>(ConditionFunctionMeta meta)
        where T : Function
    {
        (meta.TFuncs, meta.FFuncs) = (Note("yes"), Note("no"));
        return Fn<T>(meta);
    }

    private static BuffLvlFunctionRes Level(int level) => new() { Lvl = level, Fn = Note($"{level}") };
}
