namespace Skirmish.Battle;

/// <summary>Counts the entities near another one.</summary>
public class NearbyCount
{
    public long Radius = FixedMath.One;
    public CampCheckType Camp = CampCheckType.All;
    public PhysicsLayer Mask = PhysicsLayer.Unit;
    public TargetFilterRes[] Filter = [];

    /// <summary>If true, the level is the number of entities. Otherwise it is 1 if the comparison is true, and 0 if not.</summary>
    public bool AddUp = true;
    public ComparisonOperator Operator = ComparisonOperator.Equal;
    public int CmpVal;

    public int GetLevel(Entity entity)
    {
        var entities = entity.GameContext.CollisionMgr.GetObjectsIncircle<Entity>(
            entity.Transform2D.Pos, Radius, (int)entity.CampId, Camp, (uint)Mask);
        var count = 0;
        foreach (var ent in entities)
        {
            if (TargetFilter.Check(Filter, entity.GameContext, entity, ent))
                count++;
        }

        entities.RecycleToObjectPool();
        if (AddUp)
            return count;

        return GameCommon.Check(Operator, count, CmpVal) ? 1 : 0;
    }
}
