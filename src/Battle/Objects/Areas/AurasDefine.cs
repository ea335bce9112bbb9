namespace Skirmish.Battle;

/// <summary>Settings of an aura: its buff, its targets, its interval and its effect.</summary>
public class AurasDefine
{
    public string AurasEffect = "";

    /// <summary>If false, only the owner's team sees the aura's effect.</summary>
    public bool VisableForEnemy = true;
    public CampCheckType Camp = CampCheckType.All;
    public PhysicsLayer Mask = PhysicsLayer.Unit;
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public int RefreshTimeMs = 100;

    /// <summary>Gives the buff to all matching entities within the radius.</summary>
    public void ApplyBuff(Entity owner, Vector2d center, long radius, uint skinId)
    {
        var entities = owner.GameContext.CollisionMgr.GetObjectsIncircle<Entity>(
            center, radius, (int)owner.CampId, Camp, (uint)Mask);
        foreach (var ent in entities)
        {
            if (ent.Enabled && TargetFilter.Check(Filter, owner.GameContext, owner, ent))
                ent.Buff.AddBuff(BuffResId, skinId, owner, 1, 0);
        }

        entities.RecycleToObjectPool();
    }
}
