/*
 * Finds the nearest item or enemy around the agent and returns its id, or 0 if there is none. Item
 * searches share Search and differ in layer and filter, while enemy searches use
 * FindNearestEnemyUnit with IsEnemy. Supplies come from the survival mode's own lookup.
 */
namespace Skirmish.Battle;

/// <content>Finds items and enemies near the entity.</content>
public partial class EntityAgent
{
    /// <summary>
    /// Reused by each search for skill items, so its content is that of the last Refresh.
    /// </summary>
    private readonly SkillNeeds _needs = new();

    /// <summary>
    /// From 8 units at level 0 to 18 at level 10.
    /// </summary>
    [AgentOperation] public long GetSearchRaidus() => (8 + AgentLevel) * FixedMath.One;

    /// <summary>
    /// A resId of 0 matches every entity in the layer.
    /// </summary>
    [AgentOperation]
    public uint SearchNearestEntity(uint resId, long radius, PhysicsLayer layer) =>
        Search(radius, layer, item => resId == 0 || item.ResID == resId);

    /// <summary>Skips healing items if the entity has full health.</summary>
    [AgentOperation]
    public uint SearchNearestCollection(long radius) =>
        Search(radius, PhysicsLayer.Collection, Entity?.Attr.GetAttrRatio(AttrType.Hp) >= FixedMath.One ? DoesNotHeal : null);

    [AgentOperation] public uint SearchNearestExecItem(long radius) => Search(radius, PhysicsLayer.MapObj, IsExecItem);
    [AgentOperation] public uint SearchNearestSkillItem(long radius) => Search(radius, PhysicsLayer.MapObj, IsSkillItem);

    [AgentOperation]
    public uint SearchNearestValidSkillItem(long radius)
    {
        if (Entity == null)
            return 0;

        // Has to come before the search, because the filter compares items with these needs.
        _needs.Refresh(Entity);
        return Search(radius, PhysicsLayer.MapObj, item => item.GetComponent<ComSkillItem>() is { } skill && _needs.IsImprovement(skill));
    }

    [AgentOperation]
    public uint SearchNearestSupplyItem() => (Context as SurvivalModeContext)?.FindSupply(Entity!)?.ID ?? 0;

    [AgentOperation]
    public uint SearchAttackTarget()
    {
        // Level 8 sees 80% of the detection distance, and levels up to 5 see half. Multiplying
        // before dividing keeps the fraction, which integer division would lose.
        var rangeFactor = FixedMath.Clamp(AgentLevel * FixedMath.One / MaxAgentLevel, FixedMath.Half, FixedMath.One);
        return FindNearestEnemyUnit(FixedMath.FixMul(GetEnemyDetectionDistance(), rangeFactor));
    }

    /// <param name="minDist">The search radius.</param>
    [AgentOperation]
    public uint FindNearestEnemyUnit(long minDist) => Context?.CollisionMgr.FindNearestInCircle<Entity>(
        Pos, minDist, (int)Entity!.CampId, CampCheckType.EnemyCamp, (uint)PhysicsLayer.Unit, IsEnemy)?.ID ?? 0;

    private static bool DoesNotHeal(Entity item) => !GameConfig.Instance.HpResId.Contains(item.ResID);
    private static bool IsExecItem(Entity item) => GameConfig.Instance.ExecItemResId.Contains(item.ResID);
    private static bool IsSkillItem(Entity item) => item.GetComponent<ComSkillItem>() != null;

    /// <summary>
    /// An agent whose entity has no unit finds no enemies, because the selection check then yields
    /// null.
    /// </summary>
    private bool IsEnemy(Entity target) =>
        target.CampId != Entity!.CampId && target.Unit is { IsAlive: true } && Unit?.CheckSelection(target) == true;

    /// <summary>
    /// Without an entity the context is null too, and the arguments are not evaluated, so Entity is
    /// not accessed.
    /// </summary>
    private uint Search(long radius, PhysicsLayer layer, Predicate<Entity>? filter) => Context?.CollisionMgr.FindNearestInCircle(
        Pos, radius, (int)Entity!.CampId, CampCheckType.All, (uint)layer, filter)?.ID ?? 0;
}
