/*
 * Checks the functions that search for entities and run nested functions on the results. Four
 * units stand at known places, and the nested FnLog call records the entities that a search passes
 * on. GetFoundNames turns the log into sorted letters, which the tests compare with the expected
 * string, so the order of the results does not matter but a duplicate does.
 */
namespace Skirmish.Battle.Tests;

/// <summary>
/// Besides the executor and the target, there are a team mate behind the executor and another enemy above the target.
/// </summary>
public sealed class SearchFunctionTests : FunctionFixture
{
    /// <summary>
    /// The order has to match the letters in GetFoundNames: executor, target, friend, other enemy.
    /// </summary>
    private readonly Entity[] _all;

    public SearchFunctionTests()
    {
        // The friend is two units behind the executor, the target three units in front, and the
        // other enemy at (8, 9), which is five units away. A distance of 4 therefore leaves out
        // the other enemy.
        _all = [Executor, Target, CreateUnit(3), CreateUnit(8, y: 9, camp: 2)];
        Run(2);
    }

    // The found entities: e is the executor, t the target, f the friend, and o the other enemy.
    public static TheoryData<FunctionRes, string> Searches => new()
    {
        { Fn<FnSearchEntityNearby>(new FnSearchEntityNearbyMeta { Funcs = LogCall("") }), "e" },
        { Fn<FnSearchEntityNearby>(new FnSearchEntityNearbyMeta { Dist = 4 * One, Funcs = LogCall("") }), "eft" },
        {
            Fn<FnSearchEntityNearby>(new FnSearchEntityNearbyMeta
            {
                Dist = 9 * One, TargetCamp = CampTypeMask.EnemyCamp, Funcs = LogCall(""),
            }),
            "ot"
        },
        { Fn<FnSearchEntityNearby>(new FnSearchEntityNearbyMeta { Dist = 9 * One, Mask = PhysicsLayer.Bush, Funcs = LogCall("") }), "" },
        {
            Fn<FnSearchEntityNearby>(new FnSearchEntityNearbyMeta
            {
                Shape = SearchShape.Ray, Dist = 4 * One, DirAngle = FixedMath.Pi, Funcs = LogCall(""),
            }),
            "ef"
        },
        {
            Fn<FnSearchEntityNearby>(new FnSearchEntityNearbyMeta
            {
                Shape = SearchShape.Sector, Dist = 4 * One, DirEnt = EntitySelection.Executer, Funcs = LogCall(""),
            }),
            "et"
        },
        { Fn<FnSearchEntityNearby>(new FnSearchEntityNearbyMeta { Shape = (SearchShape)3, Dist = 9 * One, Funcs = LogCall("") }), "" },
        { Fn<FnSearchUnitAround>(new FnSearchUnitAroundMeta { Radius = 9 * One, Funcs = LogCall("") }), "ot" },
        {
            Fn<FnSearchUnitAround>(new FnSearchUnitAroundMeta { Radius = 9 * One, Ignore = EntitySelection.Target, Funcs = LogCall("") }),
            "o"
        },
        {
            Fn<FnSearchUnitAround>(new FnSearchUnitAroundMeta { Radius = 9 * One, Checker = EntitySelection.Target, Funcs = LogCall("") }),
            "ef"
        },
        { Fn<FnSearchUnitAround>(new FnSearchUnitAroundMeta { Radius = 9 * One, UseBody = true, Funcs = LogCall("") }), "ot" },
        {
            Fn<FnSearchUnitAround>(new FnSearchUnitAroundMeta { Radius = 9 * One, TargetType = UnitTypeFlag.Role, Funcs = LogCall("") }),
            ""
        },
        {
            Fn<FnFindNearestEntity>(new FnFindNearestEntityMeta { Dist = 9 * One, Ignore = EntitySelection.Executer, Funcs = LogCall("") }),
            "f"
        },
        {
            Fn<FnFindNearestEntity>(new FnFindNearestEntityMeta
            {
                Dist = 9 * One, Filter = [Filter<TfCampId>(new TfCampIdMeta { CampId = 2 })], Funcs = LogCall(""),
            }),
            "t"
        },
        {
            Fn<FnFindNearestEntity>(new FnFindNearestEntityMeta
            {
                Selector = EntitySelection.Target,
                Dist = 9 * One,
                Ignore = EntitySelection.Target,
                Filter = [Filter<TfSearchEntity>(new TfSearchEntityMeta { Radius = 9 * One, Cct = CampCheckType.All })],
                Funcs = LogCall(""),
            }),
            "e"
        },
        {
            Fn<FnSearchAllEntity>(new FnSearchAllEntityMeta
            {
                Filter = [Filter<TfCampId>(new TfCampIdMeta { CampId = 2 })], Funcs = LogCall(""),
            }),
            "ot"
        },
        { Fn<FnFindMapEntity>(new FnFindMapEntityMeta { MapEntityId = 77, Funcs = LogCall("") }), "o" },
        { Fn<FnGetContactEntity>(new FnGetContactEntityMeta { Funcs = LogCall("") }), "" },
        { Fn<FnGetContactEntity>(new FnGetContactEntityMeta { NoTargetFuncs = LogCall("") }), "e" },
        { Fn<FnGetSkillEntity>(new FnGetSkillEntityMeta { Ent = EntitySelection.Executer, Fn = LogCall("") }), "f" },
    };

    /// <summary>
    /// From the executor, the friend at 2 is nearer than the target at 3. Within camp 2 the target
    /// wins against the other enemy at 5. From the target, the executor at 3 is nearer than the
    /// other enemy at 4 and the friend at 5. FnSearchUnitAround finds opponents by default, and
    /// with the target as its checker it finds the executor and the friend instead. The units are
    /// monsters, so a search for roles stays empty.
    /// </summary>
    [Theory]
    [MemberData(nameof(Searches))]
    public void A_search_finds_the_matching_entities(FunctionRes search, string found)
    {
        // The table is built without a battle and cannot refer to its entities. Those for
        // FnFindMapEntity and FnGetSkillEntity are therefore registered here, under the id 77 and
        // in the group of the skill.
        Context.Map.AddMapEntity(77, _all[3]);
        Executor.Skill!.EntityGroup.AddEntity(_all[2]);
        Exec(search);
        Assert.Equal(found, GetFoundNames());
    }

    [Fact]
    public void Dead_units_are_not_found_and_touching_ones_are()
    {
        Target.Unit!.GoDie(DeathReason.Logic, null);
        // No frame runs after the death, so the search has to skip the dead target at once.
        Exec<FnSearchUnitAround>(new FnSearchUnitAroundMeta { Radius = 9 * One, Funcs = LogCall("") });
        Assert.Equal("o", GetFoundNames());

        FnLog.Entries.Clear();
        _all[3].Transform2D.Pos = Executor.Transform2D.Pos;
        // The contact has to be detected in these frames before it can be queried.
        Run(2);
        // The alternative functions would log the executor as well, so a lone "o" also shows that
        // they were not run.
        Exec<FnGetContactEntity>(new FnGetContactEntityMeta { Funcs = LogCall(""), NoTargetFuncs = LogCall("") });
        Assert.Equal("o", GetFoundNames());
    }

    [Fact]
    public void A_search_that_creates_matching_entities_terminates()
    {
        // The created units have the same type as the existing ones and match the search
        // themselves, so the search could feed itself without end.
        var create = Fn<FnCreateEntity>(new FnCreateEntityMeta { EntityResId = TestId });
        Assert.True(Exec<FnSearchAllEntity>(new FnSearchAllEntityMeta { Funcs = [create] }));
        // Four units exist beforehand, so 5 means that at least one was created. The upper bound
        // shows that the creation stops, and an error has to be recorded as well.
        Assert.InRange(Context.EntityMgr.EntityList.Count, 5, 5000);
        Assert.NotEmpty(Errors.Take());
    }

    /// <summary>
    /// An entity that is not in the array has the index -1, which makes the string access throw and
    /// the test fail.
    /// </summary>
    private string GetFoundNames() => string.Concat(FnLog.Entries.Select(entry => "etfo"[Array.IndexOf(_all, entry.Target)]).Order());
}
