/*
 * Checks functions that test something and then run one of several lists. The branches hold
 * logging functions with different names, so the logged name tells which branch was taken and the
 * logged entity tells on whom. The constructor sets health, buff and age to values on the edge of
 * the conditions, and pairs of rows lie just on either side of it.
 */
namespace Skirmish.Battle.Tests;

/// <summary>The target has half of its health, and has had a buff of level 3 for two frames.</summary>
public sealed class ConditionFunctionTests : FunctionFixture
{
    public ConditionFunctionTests()
    {
        // The buff gets three acts so that it can reach level 3.
        Save(TestId, new BuffRes { ResId = TestId, Acts = [new(), new(), new()] });
        Target.Buff.AddBuff(TestId, 0, Executor, 3, 0);
        Target.Attr.InitAttrAttr(AttrType.Hp, 50 * One);
        // Two frames make the buff 80 ms old: a limit of 80 counts as reached, one of 81 doesn't.
        Run(2);
    }

    /// <summary>
    /// An empty name means that no list ran, as with a missing target or component. That differs
    /// from "no", the answer for a buff that isn't there. FnCheckBuffLvl needs the exact level:
    /// with only level 1 listed, a buff of level 3 takes the default. Distance 3 still counts as
    /// near for a limit of 3, and a health of 50 of 100 is below a ratio of One / 2 + 1 but not
    /// below One / 2.
    /// </summary>
    public static TheoryData<FunctionRes, string> Conditions => new()
    {
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = TestId }), "yes" },
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = TestId, Src = EntitySelection.Executer }), "yes" },
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = TestId, Src = EntitySelection.Target }), "no" },
        { Check<FnCheckBuff>(new FnCheckBuffMeta { BuffId = TestId, TargetType = EntitySelection.None }), "" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = TestId, FnDef = LogCall("any"), FnLvl = [Level(1), Level(3)] }), "3" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = TestId, FnDef = LogCall("any"), FnLvl = [Level(1)] }), "any" },
        { Fn<FnCheckBuffLvl>(new FnCheckBuffLvlMeta { BuffId = 1, FnDef = LogCall("any"), FnLvl = [Level(3)] }), "any" },
        {
            Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta
            {
                BuffId = TestId, TimeMs = 80, GeFuncs = LogCall("old"), LFuncs = LogCall("new"),
            }),
            "old"
        },
        {
            Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta
            {
                BuffId = TestId, TimeMs = 81, GeFuncs = LogCall("old"), LFuncs = LogCall("new"),
            }),
            "new"
        },
        {
            Fn<FnCheckBuffTime>(new FnCheckBuffTimeMeta { BuffId = 1, TimeMs = 0, GeFuncs = LogCall("old"), LFuncs = LogCall("new") }),
            "new"
        },
        { Check<FnCheckComEnable>(new FnCheckComEnableMeta { ComType = nameof(ComPhysics2D) }), "yes" },
        { Check<FnCheckComEnable>(new FnCheckComEnableMeta { ComType = nameof(ComMovement) }), "" },
        { Fn<FnCheckDistance>(new FnCheckDistanceMeta { Dist = 3 * One, LEFuncs = LogCall("near"), GFuncs = LogCall("far") }), "near" },
        { Fn<FnCheckDistance>(new FnCheckDistanceMeta { Dist = 2 * One, LEFuncs = LogCall("near"), GFuncs = LogCall("far") }), "far" },
        { Check<FnCheckEntityValid>(new FnCheckEntityValidMeta()), "yes" },
        { Check<FnCheckEntityValid>(new FnCheckEntityValidMeta { Target = EntitySelection.None }), "no" },
        { Check<FnCheckHiddenLayer>(new FnCheckHiddenLayerMeta()), "no" },
        { Fn<FnCheckHp>(new FnCheckHpMeta { Ratio = One / 2, LFuncs = LogCall("weak"), GeFuncs = LogCall("strong") }), "strong" },
        { Fn<FnCheckHp>(new FnCheckHpMeta { Ratio = One / 2 + 1, LFuncs = LogCall("weak"), GeFuncs = LogCall("strong") }), "weak" },
        { Fn<FnCheckTalent>(new FnCheckTalentMeta { DefFns = LogCall("any") }), "any" },
        { Fn<FnCheckTalentTask>(new FnCheckTalentTaskMeta { DefFns = LogCall("any") }), "any" },
        { Check<FnFilter>(new FnFilterMeta { Res = [Filter<TfCampId>(new TfCampIdMeta { CampId = 2 })] }), "yes" },
        { Check<FnFilter>(new FnFilterMeta { Res = [Filter<TfMidCamp>()] }), "no" },
        { Fn<FnFilterTarget>(new FnFilterTargetMeta { Functions = LogCall("foe"), FailFuncs = LogCall("other") }), "foe" },
        {
            Fn<FnFilterTarget>(new FnFilterTargetMeta
            {
                CampFilter = CampTypeMask.Self, Functions = LogCall("own"), FailFuncs = LogCall("other"),
            }),
            "other"
        },
    };

    [Theory]
    [MemberData(nameof(Conditions))]
    public void A_condition_runs_one_of_its_lists_on_the_target(FunctionRes condition, string expected)
    {
        // The return value tells whether a list ran, not which answer the condition gave: "no"
        // also returns true.
        Assert.Equal(expected != "", Exec(condition));
        Assert.Equal(expected, LoggedNames);
        // This passes for an empty log, so the rows that expect no call need no special case.
        Assert.All(FnLog.Entries, entry => Assert.Same(Target, entry.Target));
    }

    /// <summary>
    /// Fills both branches of the given meta, so a row only has to state its condition.
    /// </summary>
    private static FunctionRes Check<T>(ConditionFunctionMeta meta)
        where T : Function
    {
        (meta.TFuncs, meta.FFuncs) = (LogCall("yes"), LogCall("no"));
        return Fn<T>(meta);
    }

    /// <summary>
    /// The entry logs its own level, so an expected "3" names the entry that was chosen.
    /// </summary>
    private static BuffLvlFunctionRes Level(int level) => new() { Lvl = level, Fn = LogCall($"{level}") };
}
