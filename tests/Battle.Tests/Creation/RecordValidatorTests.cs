using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>A battle with a wrong record is refused, and the message names the record.</summary>
public class RecordValidatorTests
{
    private const uint Missing = 9000;
    private const uint Role = 9001;

    private readonly MapConfig _map = Draw(".");

    public RecordValidatorTests()
    {
        Localization.CreateInstance();
        _map.ResId = 7;
    }

    [Fact]
    public void An_unknown_id_is_named_with_the_record_that_asks_for_it()
    {
        _map.FixedEntities = [new() { ResId = Missing }];
        AssertRefused("MapConfig 7: there is no EntityRes 9000");
    }

    [Fact]
    public void A_spawner_that_would_never_rest_is_named()
    {
        _map.FixedSpawns = [new() { ItvlMs = 0 }];
        AssertRefused("MapConfig 7: The field ItvlMs must be between 1 and 2147483647.");
    }

    [Fact]
    public void A_role_that_only_newer_content_knows_stops_nobody()
    {
        var info = Describe(Missing);
        RecordValidator.Check(info);
        Assert.Single(info.PlayerDatas[0].ValidRoles);
    }

    [Fact]
    public void A_missing_component_is_named()
    {
        Define(Role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComPlayerUnit>());
        AssertRefused("EntityRes 9001: ComPlayerUnit needs a ComMovement before it", Role);
    }

    [Fact]
    public void Records_behind_records_are_looked_at()
    {
        Define(Role + 1, Com<ComTransform2D>(), Com<ComSkill>(new SkillResMeta { PassiveSkills = [77] }));
        Save(77, new SkillRes { ResId = 77 });
        AssertRefused("SkillRes 77: a SkillRes names its kind", Role + 1);
    }

    private void AssertRefused(string problem, params uint[] roles) =>
        Assert.Equal(problem, Assert.Throws<InvalidDataException>(() => RecordValidator.Check(Describe(roles))).Message);

    private GameCreateInfo Describe(params uint[] roles) => new()
    {
        MapConfig = _map,
        PlayerDatas = [new() { ID = 1, ValidRoles = [.. roles.Select(id => new Msg.RoleData { Id = id })] }],
    };
}
