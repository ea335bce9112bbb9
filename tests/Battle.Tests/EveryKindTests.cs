/*
 * Finds the concrete classes of six base types by reflection and runs one test case for each name,
 * so a new class is covered without a change here. Named builds a record that holds little more
 * than the type, the test starts it between the caster and the enemy, and Fight then lets time
 * pass while the two trade hits. The tests compare no results: a case fails when something throws.
 */
namespace Skirmish.Battle.Tests;

/// <summary>
/// Every kind of step, function, filter, buff action, skill and component by its bare name, between two fighters who hit each other: what an
/// author has not written yet does little, but it never ends a battle.
/// </summary>
public sealed class EveryKindTests : SkillFixture
{
    private const uint Id = 900290;

    private readonly Entity _enemy;

    public EveryKindTests() => _enemy = Stand(7);

    public static TheoryData<string> Clips => Kinds<FunctionClip>();
    public static TheoryData<string> Functions => Kinds<Function>();
    public static TheoryData<string> Filters => Kinds<TargetFilter>();
    public static TheoryData<string> Actions => Kinds<BuffAction>();
    public static TheoryData<string> Skills => Kinds<Skill>();
    public static TheoryData<string> Components => Kinds<ComBase>();

    [Theory, MemberData(nameof(Clips))]
    public void A_step(string kind)
    {
        var clip = Named<FunctionClipRes>(kind);
        // The step lasts 400 ms, so it both runs and ends within the first 800 ms of Fight.
        clip.DurationMs = 400;
        Save(Id, new FunctionSeqRes { ResId = Id, Clips = [clip] });
        var param = new FsParam();
        // Slot 0 holds the one who acts and slot 1 the target, and the steps look their entities
        // up by these numbers.
        param.SetEntity(0, Caster);
        param.SetEntity(1, _enemy);
        Context.FuncSeqMgr.ExecFunctionSeq(Id, param, 0);
        Fight();
    }

    [Theory, MemberData(nameof(Functions))]
    public void A_function(string kind)
    {
        var function = Named<FunctionRes>(kind);
        function.FnInstance!.Exec(function, Context, Caster, _enemy);
        Fight();
    }

    [Theory, MemberData(nameof(Filters))]
    public void A_filter(string kind)
    {
        // A filter can't be executed by itself, so a filter function with empty branches carries
        // it.
        var filter = Fn<FnFilter>(new FnFilterMeta { Res = [Named<TargetFilterRes>(kind)] });
        filter.FnInstance!.Exec(filter, Context, Caster, _enemy);
        Fight();
    }

    [Theory, MemberData(nameof(Actions))]
    public void What_a_buff_does(string kind)
    {
        // A lifetime of 600 ms lets the action run out during the first 800 ms of Fight, so the
        // later hit comes after its end.
        Save(Id, new BuffRes { ResId = Id, Removable = false, Acts = [new() { LifeTimeMs = 600, Res = [Named<BuffActionRes>(kind)] }] });
        var buff = Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Id });
        buff.FnInstance!.Exec(buff, Context, Caster, _enemy);
        Fight();
    }

    [Theory, MemberData(nameof(Skills))]
    public void A_skill(string kind)
    {
        var res = Named<SkillRes>(kind);
        (res.ResId, res.CdMs) = (Id, 200);
        // The record must be saved before AddSkill looks it up by id.
        Save(Id, res);
        var skill = Caster.Skill!.AddSkill(Id, true)!;
        Press(skill, target: _enemy);
        Fight();
        // The input stays pressed for a whole fight before its release, which also covers skills
        // that charge or wait.
        Press(skill, SkillInputType.Release, _enemy);
        Fight();
    }

    /// <summary>Twice: the second one is what is left of the first.</summary>
    [Theory, MemberData(nameof(Components))]
    public void A_component(string kind)
    {
        Type[] basics = [typeof(ComTransform2D), typeof(ComPhysics2D), typeof(ComMovement), typeof(ComGameUnit)];
        var type = TypeFactory.GetTypeByName(kind)!;
        // A kind that is or derives from a basic component takes its place, so the entity doesn't
        // get two of the same sort. For ComMovement the list is the four basics plus ComMovement
        // again, and Distinct drops the repeat.
        var coms = basics.Select(basic => type.IsAssignableTo(basic) ? type : basic).Append(type).Distinct();
        Define(Id, [.. coms.Select(com => Named<ComResData>(com.Name))]);
        for (var i = 0; i < 2; i++)
        {
            var thing = Create(Id, 6 * One, One, camp: 2);
            Fight();
            // The removal needs a frame, which the next Fight supplies before the second entity is
            // created.
            thing.DestroySelf();
            Fight();
        }
    }

    /// <summary>
    /// Abstract and open generic classes are left out because they can't be instantiated, and the
    /// search covers only the assembly that declares the base type.
    /// </summary>
    private static TheoryData<string> Kinds<T>() =>
        [.. typeof(T).Assembly.GetTypes().Where(type => type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(T))).Select(type => type.Name)];

    private static T Named<T>(string kind)
        where T : SerializableMeta, new()
    {
        var place = new T();
        place.SetType(TypeFactory.GetTypeByName(kind)!);
        return place;
    }

    /// <summary>
    /// One call takes 1200 ms of battle time, with light hits in both directions first and a heavy
    /// one after 800 ms.
    /// </summary>
    private void Fight()
    {
        Hit(_enemy, Caster, 30);
        Hit(Caster, _enemy, 30);
        RunMs(800);
        Hit(_enemy, Caster, 2000);
        RunMs(400);
    }
}
