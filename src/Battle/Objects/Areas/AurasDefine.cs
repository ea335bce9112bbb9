namespace Skirmish.Battle;

/// <summary>What auras give, to whom and how often, and how they look.</summary>
public class AurasDefine
{
    public string AurasEffect = "";

    /// <summary>Without it only the own camp sees the circle.</summary>
    public bool VisableForEnemy = true;
    public CampCheckType Camp = CampCheckType.All;
    public PhysicsLayer Mask = PhysicsLayer.Unit;
    public TargetFilterRes[] Filter = [];
    [ResId(typeof(BuffRes))] public uint BuffResId;
    public int RefreshTimeMs = 100;

    /// <summary>Gives the buff to everyone in the circle who fits.</summary>
    public void Give(Entity owner, Vector2d center, long radius, uint skinId)
    {
        var around = owner.GameContext.CollisionMgr.GetObjectsIncircle<Entity>(
            center, radius, (int)owner.CampId, Camp, (uint)Mask);
        foreach (var ent in around)
        {
            if (ent.Enabled && TargetFilter.Check(Filter, owner.GameContext, owner, ent))
                ent.Buff.AddBuff(BuffResId, skinId, owner, 1, 0);
        }

        around.RecycleToObjectPool();
    }
}
