namespace Skirmish.Battle;

/// <content>Bots with a hen go to areas where it gives more score. The others look for a hen.</content>
public partial class RobHensModeContext
{
    private const int AreaPriority = 15;
    private const int HenPriority = 50;
    private const long GuardRadius = 5 * FixedMath.One;
    private const int EnemyWeight = 4;

    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        base.GetGameTargetInfo(srcEnt, out targetEnt, out radius, out priority);
        if (CarriesHen(srcEnt))
        {
            targetEnt = FindBest(SpecialScoreAreaList, srcEnt, static (area, source) => Distance(area, source));
            if (targetEnt != null)
                (radius, priority) = ((targetEnt.Physics2D?.Radius ?? 0) * 4 / 5, AreaPriority);
            return targetEnt != null;
        }

        targetEnt = FindBest(HensList, srcEnt, static (hen, source) => CostOf(hen, source));
        if (targetEnt != null)
            (radius, priority) = targetEnt.DirectOwner != null ? (GuardRadius, 0) : (0, HenPriority);
        return targetEnt != null;
    }

    private static Entity? FindBest(List<PoolObjectHandle<Entity>> list, Entity source, Func<Entity, Entity, long> costOf)
    {
        Entity? best = null;
        var lowest = long.MaxValue;
        foreach (var handle in list)
        {
            if (handle.Value is not { } entity || costOf(entity, source) is var cost && cost >= lowest)
                continue;

            (best, lowest) = (entity, cost);
        }
        return best;
    }

    /// <summary>The squared distance to the hen. If it is carried, the cost increases with the health of the carrier.</summary>
    private static long CostOf(Entity hen, Entity source)
    {
        var distance = Distance(hen, source);
        if (hen.DirectOwner is not { } carrier)
            return distance;

        var weight = carrier.CampId == source.CampId ? 1 : EnemyWeight;
        return distance + weight * FixedMath.FixMul(distance, carrier.Attr.GetAttrRatio(AttrType.Hp));
    }

    // Squared, which is sufficient for comparisons.
    private static long Distance(Entity a, Entity b) => a.Transform2D.Pos.SqrDistance(b.Transform2D.Pos);
}
