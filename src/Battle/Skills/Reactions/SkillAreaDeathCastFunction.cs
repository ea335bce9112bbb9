/*
 * Listens to the unit deaths of the whole game context and runs the configured functions when the
 * dead unit passes the camp, type and distance checks. The functions target the owner, not the
 * dead unit.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions when a unit dies near its owner.</summary>
[ResMeta(typeof(SkillAreaDeathCastFunctionMeta))]
public sealed class SkillAreaDeathCastFunction : ReactionSkill
{
    private readonly Action<ComGameUnit, Entity?> _onUnitDeath;

    public SkillAreaDeathCastFunction() => _onUnitDeath = OnUnitDeath;

    private SkillAreaDeathCastFunctionMeta Meta => (SkillAreaDeathCastFunctionMeta)Res.Meta!;

    protected override void OnInitialize() => Entity.GameContext.UnitDeathCallback += _onUnitDeath;
    protected override void OnUninitialize() => Entity.GameContext.UnitDeathCallback -= _onUnitDeath;

    private void OnUnitDeath(ComGameUnit unit, Entity? causer)
    {
        var dead = unit.Entity;
        if (GameCommon.Check(Meta.TargetCamp, Entity, dead) && GameCommon.Check(Meta.TargetType, dead) && IsNear(dead))
            RunFunctions(Entity);
    }

    /// <summary>
    /// The dead unit's radius is subtracted, so a large unit counts from farther away. With Radius
    /// 5_000_000, a body of 500_000 at 5_400_000 gives 4_900_000 and passes. Without a physics body
    /// the centre is used, and a distance equal to Radius still counts.
    /// </summary>
    private bool IsNear(Entity dead) =>
        dead.Transform2D.Pos.Distance(Entity.Transform2D.Pos) - (dead.Physics2D?.Radius ?? 0) <= Meta.Radius;
}

public class SkillAreaDeathCastFunctionMeta : ReactionSkillMeta
{
    /// <summary>Measured to the edge of the dead unit.</summary>
    public long Radius = 5_000_000;
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    /// <summary>Unused. Only kept for existing records.</summary>
    public TargetFilterRes[] Filter = [];
}
