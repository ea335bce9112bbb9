namespace Skirmish.Battle.Tests;

/// <summary>The target has half of its health, and has had a buff of level 3 for two frames.</summary>
public sealed class ConditionFunctionTests : FunctionFixture
{
    public ConditionFunctionTests()
    {
        Save(Kind, new BuffRes { ResId = Kind, Acts = [new(), new(), new()] });
        Target.Buff.AddBuff(Kind, 0, Executor, 3, 0);
        Target.Attr.InitAttrAttr(AttrType.Hp, 50 * One);
        Run(2);
    }

    public static TheoryData<FunctionRes, string> Conditions => new()
    {
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind }), "yes" },
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind, Src = EntitySelection.Executer }), "yes" },
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind, Src = EntitySelection.Target }), "no" },
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = Kind, TargetType = EntitySelection.None }), "" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = Kind, FnDef = Note("any"), FnLvl = [Level(1), Level(3)] }), "3" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = Kind, FnDef = Note("any"), FnLvl = [Level(1)] }), "any" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = 1, FnDef = Note("any"), FnLvl = [Level(3)] }), "any" },
        { Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta { BuffId = Kind, TimeMs = 80, GeFuncs = Note("old"), LFuncs = Note("new") }), "old" },
        { Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta { BuffId = Kind, TimeMs = 81, GeFuncs = Note("old"), LFuncs = Note("new") }), "new" },
        { Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta { BuffId = 1, TimeMs = 0, GeFuncs = Note("old"), LFuncs = Note("new") }), "new" },
        { Check<FnCheckComEnable>(new FnCheckComEnableMeta { ComType = nameof(ComPhysics2D) }), "yes" },
        { Check<FnCheckComEnable>(new FnCheckComEnableMeta { ComType = nameof(ComMovement) }), "" },
        { Fn<FnCheckDistance>(new FnCheckDistanceMeta { Dist = 3 * One, LEFuncs = Note("near"), GFuncs = Note("far") }), "near" },
        { Fn<FnCheckDistance>(new FnCheckDistanceMeta { Dist = 2 * One, LEFuncs = Note("near"), GFuncs = Note("far") }), "far" },
        { Check<FnCheckEntityValid>(new FnCheckEntityValidMeta()), "yes" },
        { Check<FnCheckEntityValid>(new FnCheckEntityValidMeta { Target = EntitySelection.None }), "no" },
        { Check<FnCheckHiddenLayer>(new FnCheckHiddenLayerMeta()), "no" },
        { Fn<FnCheckHp>(new FnCheckHpMeta { Ratio = One / 2, LFuncs = Note("weak"), GeFuncs = Note("strong") }), "strong" },
        { Fn<FnCheckHp>(new FnCheckHpMeta { Ratio = One / 2 + 1, LFuncs = Note("weak"), GeFuncs = Note("strong") }), "weak" },
        { Fn<FnCheckTalent>(new FnCheckTalentMeta { DefFns = Note("any") }), "any" },
        { Fn<FnCheckTalentTask>(new FnCheckTalentTaskMeta { DefFns = Note("any") }), "any" },
        { Check<FnFilter>(new FnFilterMeta { Res = [Filter<TfCampId>(new TfCampIdMeta { CampId = 2 })] }), "yes" },
        { Check<FnFilter>(new FnFilterMeta { Res = [Filter<TfMidCamp>()] }), "no" },
        { Fn<FnFilterTarget>(new FnFilterTargetMeta { Functions = Note("foe"), FailFuncs = Note("other") }), "foe" },
        { Fn<FnFilterTarget>(new FnFilterTargetMeta { CampFilter = CampTypeMask.Self, Functions = Note("own"), FailFuncs = Note("other") }), "other" },
    };

    [Theory]
    [MemberData(nameof(Conditions))]
    public void A_condition_runs_one_of_its_lists_on_the_target(FunctionRes condition, string expected)
    {
        Assert.Equal(expected != "", Exec(condition));
        Assert.Equal(expected, Noted);
        Assert.All(FnNote.Notes, note => Assert.Same(Target, note.Target));
    }

    private static FunctionRes Check<T>(ConditionFunctionMeta meta)
        where T : Function
    {
        (meta.TFuncs, meta.FFuncs) = (Note("yes"), Note("no"));
        return Fn<T>(meta);
    }

    private static BuffLvlFunctionRes Level(int level) => new() { Lvl = level, Fn = Note($"{level}") };
}
