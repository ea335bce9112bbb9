/*
 * Finds the concrete types of each kind by reflection and runs one test case per type. CreateRes
 * makes a record that has nothing but its type, the test brings it into the battle in the way its
 * kind requires, and Fight lets time pass while the units hit each other. There are few assertions
 * because an exception is the failure. A newly added type is covered without a change here.
 */
namespace Skirmish.Battle.Tests;

/// <summary>
/// Runs every type of clip, function, filter, buff action, skill and component with default settings, while two units attack each
/// other. Incomplete records must not abort a battle.
/// </summary>
public sealed class DefaultSettingsTests : SkillFixture
{
    /// <summary>
    /// The tests save their own record under this id and then refer to it by the id.
    /// </summary>
    private const uint Id = 900290;

    private readonly Entity _enemy;

    public DefaultSettingsTests() => _enemy = CreateUnit(7);

    public static TheoryData<string> Clips => GetTypeNames<FunctionClip>();
    public static TheoryData<string> Functions => GetTypeNames<Function>();
    public static TheoryData<string> Filters => GetTypeNames<TargetFilter>();
    public static TheoryData<string> Actions => GetTypeNames<BuffAction>();
    public static TheoryData<string> Skills => GetTypeNames<Skill>();
    public static TheoryData<string> Components => GetTypeNames<ComBase>();

    [Theory, MemberData(nameof(Clips))]
    public void Clips_with_default_settings_cause_no_errors(string typeName)
    {
        var clip = CreateRes<FunctionClipRes>(typeName);
        // Short enough to end within the first 800 ms of Fight, so that the end of the clip is
        // tested as well.
        clip.DurationMs = 400;
        Save(Id, new FunctionSeqRes { ResId = Id, Clips = [clip] });
        var param = new FsParam();
        // Clips look up their entities by slot, here 0 for the caster and 1 for the enemy.
        param.SetEntity(0, Caster);
        param.SetEntity(1, _enemy);
        Context.FuncSeqMgr.ExecFunctionSeq(Id, param, 0);
        Fight();
    }

    [Theory, MemberData(nameof(Functions))]
    public void Functions_with_default_settings_cause_no_errors(string typeName)
    {
        var function = CreateRes<FunctionRes>(typeName);
        function.FnInstance!.Exec(function, Context, Caster, _enemy);
        Fight();
    }

    [Theory, MemberData(nameof(Filters))]
    public void Filters_with_default_settings_cause_no_errors(string typeName)
    {
        // A filter is not executed on its own, so an FnFilter function carries it.
        var filter = Fn<FnFilter>(new FnFilterMeta { Res = [CreateRes<TargetFilterRes>(typeName)] });
        filter.FnInstance!.Exec(filter, Context, Caster, _enemy);
        Fight();
    }

    [Theory, MemberData(nameof(Actions))]
    public void Buff_actions_with_default_settings_cause_no_errors(string typeName)
    {
        // The action lasts 600 ms and so begins and ends within the first phase of Fight. It gets
        // onto a unit through an FnAddBuff function, as buffs are applied by their id.
        Save(Id, new BuffRes
        {
            ResId = Id, Removable = false, Acts = [new() { LifeTimeMs = 600, Res = [CreateRes<BuffActionRes>(typeName)] }],
        });
        var buff = Fn<FnAddBuff>(new FnAddBuffMeta { BuffResId = Id });
        buff.FnInstance!.Exec(buff, Context, Caster, _enemy);
        Fight();
    }

    [Theory, MemberData(nameof(Skills))]
    public void Skills_with_default_settings_cause_no_errors(string typeName)
    {
        var res = CreateRes<SkillRes>(typeName);
        (res.ResId, res.CdMs) = (Id, 200);
        Save(Id, res);
        var skill = Caster.Skill!.AddSkill(Id, true)!;
        Press(skill, target: _enemy);
        Fight();
        Press(skill, SkillInputType.Release, _enemy);
        Fight();
    }

    /// <summary>Runs twice, because the second entity reuses the pooled objects of the first.</summary>
    [Theory, MemberData(nameof(Components))]
    public void Components_with_default_settings_cause_no_errors(string typeName)
    {
        Type[] basics = [typeof(ComTransform2D), typeof(ComPhysics2D), typeof(ComMovement), typeof(ComGameUnit)];
        var type = TypeFactory.GetTypeByName(typeName)!;
        // Components may need others before them, so the four basic ones come first. A type that
        // derives from one of them takes its place, and Distinct then drops the appended
        // duplicate: a subclass of ComGameUnit becomes the fourth component, whereas an unrelated
        // type becomes the fifth.
        var coms = basics.Select(basic => type.IsAssignableTo(basic) ? type : basic).Append(type).Distinct();
        Define(Id, [.. coms.Select(com => CreateRes<ComResData>(com.Name))]);
        for (var i = 0; i < 2; i++)
        {
            var entity = Create(Id, 6 * One, One, camp: 2);
            Fight();
            entity.DestroySelf();
            // Time also passes after the destruction, so that late effects of the removed entity
            // would show up before the next one is created.
            Fight();
        }
    }

    /// <summary>
    /// Abstract and open generic types are left out because they cannot be instantiated. The names
    /// are passed instead of the types, as xunit can serialize strings and list each case
    /// separately.
    /// </summary>
    private static TheoryData<string> GetTypeNames<T>() =>
        [
            .. from type in typeof(T).Assembly.GetTypes()
            where type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(T))
            select type.Name,
        ];

    private static T CreateRes<T>(string typeName)
        where T : SerializableMeta, new()
    {
        // The new record does not know which class it configures until SetType is called. The name
        // must be one that TypeFactory can resolve.
        var res = new T();
        res.SetType(TypeFactory.GetTypeByName(typeName)!);
        return res;
    }

    /// <summary>
    /// Small hits in both directions meet whatever the test has started. The 800 ms outlast a clip
    /// of 400 ms and a buff action of 600 ms, so the much stronger hit comes after their time, and
    /// the last 400 ms let its consequences play out.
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
