/*
 * Checks that RecordValidator finds broken records before a battle starts. Each test puts one
 * faulty record into the map or under a role id, and AssertRejected runs the validator on a
 * one-player battle and compares the whole error message. Records are reached by following
 * references from the map and from the roles of the player.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>Battles with invalid records are rejected, with an error message that names the record.</summary>
public class RecordValidatorTests
{
    /// <summary>
    /// No record may be defined under this id, since the tests rely on its absence.
    /// </summary>
    private const uint Missing = 9000;
    private const uint Role = 9001;

    private readonly MapConfig _map = Draw(".");

    public RecordValidatorTests()
    {
        Localization.CreateInstance();
        // The messages identify the map by this id.
        _map.ResId = 7;
    }

    [Fact]
    public void An_unknown_id_is_reported_with_the_record_that_refers_to_it()
    {
        _map.FixedEntities = [new() { ResId = Missing }];
        AssertRejected("MapConfig 7: there is no EntityRes 9000");
    }

    [Fact]
    public void A_spawner_without_an_interval_is_reported()
    {
        _map.FixedSpawns = [new() { ItvlMs = 0 }];
        AssertRejected("MapConfig 7: The field ItvlMs must be between 1 and 2147483647.");
    }

    [Fact]
    public void An_unknown_role_does_not_reject_the_battle()
    {
        var info = CreateInfo(Missing);
        RecordValidator.Check(info);
        // The validator neither throws nor removes the unknown role from the list.
        Assert.Single(info.PlayerDatas[0].ValidRoles);
    }

    [Fact]
    public void A_missing_component_is_reported()
    {
        // The order of the components counts, as each one can rely on those before it. Here the
        // needed ComMovement is absent altogether.
        Define(Role, Com<ComTransform2D>(), Com<ComPhysics2D>(), Com<ComPlayerUnit>());
        AssertRejected("EntityRes 9001: ComPlayerUnit needs a ComMovement before it", Role);
    }

    [Fact]
    public void Indirectly_referenced_records_are_validated()
    {
        // The validator must get from the role through its ComSkill to the passive skill 77. The
        // message names that skill, where the fault is, and not the entity that led to it.
        Define(Role + 1, Com<ComTransform2D>(), Com<ComSkill>(new SkillResMeta { PassiveSkills = [77] }));
        Save(77, new SkillRes { ResId = 77 });
        AssertRejected("SkillRes 77: a SkillRes needs a type", Role + 1);
    }

    private void AssertRejected(string problem, params uint[] roles) =>
        Assert.Equal(problem, Assert.Throws<InvalidDataException>(() => RecordValidator.Check(CreateInfo(roles))).Message);

    private GameCreateInfo CreateInfo(params uint[] roles) => new()
    {
        MapConfig = _map,
        PlayerDatas = [new() { ID = 1, ValidRoles = [.. roles.Select(id => new Msg.RoleData { Id = id })] }],
    };
}
