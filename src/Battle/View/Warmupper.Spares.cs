namespace Skirmish.Battle;

/// <content>
/// Pooled objects that are created in advance, so that a fight allocates no memory. For each class that the records use, there are more
/// than ten players usually need at the same time.
/// </content>
public static partial class Warmupper
{
    private const int Spares = 64;
    private const int SpareEntities = 2 * Spares;

    // Per record. A single skill can start the same sequence for many units, for example when it pushes a whole group into a hole.
    private const int SpareSequences = 16;

    /// <summary>For entities that a mode creates in large numbers.</summary>
    public static void WarmupEntities(uint entResId, int count)
    {
        WarmupEntity(entResId, 0);
        ReserveEntities(SpareEntities + count);
        foreach (var com in ResMetaManager<EntityRes>.Instance.GetRes(entResId)?.ComMetas ?? [])
            ComManager.Reserve(com.Type, Spares + count);
    }

    private static void ReserveEntities(int count)
    {
        BattleHost.Entities.Reserve(count);
        ObjectPool<NormalAttr>.Default.Reserve(4 * count);
        ObjectPool<SimCollider>.Default.Reserve(count);
        ObjectPool<CollisionPair>.Default.Reserve(4 * count);
        ObjectPool<SafeLinkNode<IFrameUpdator>>.Default.Reserve(4 * count);
        ObjectPool<ShapeCircle>.Default.Reserve(count);
        ObjectPool<ShapeRect>.Default.Reserve(count);
    }

    /// <summary>Objects for the effects on entities.</summary>
    private static void ReserveEffects()
    {
        Reserve<DynamicAttr>();
        Reserve<Buff>();
        Reserve<BuffSourceInfo>();
        Reserve<FsParam>();
        Reserve<BulletGroup>();
        Reserve<SkillEntityGroup>();
        Reserve<PatrolMoveAction>();
        Reserve<TargetMoveAction>();
        Reserve<RandomMoveAction>();
        Reserve<GaHitBack>();
        Reserve<GaHitBackParam>();
        Reserve<GaHpShield>();
        Reserve<GaHpShieldParam>();
        ReserveLists<Entity>();
        ReserveLists<ComGameUnit.DamageCallbackFunction>();
    }

    /// <summary>Temporary lists for searches and callbacks, with sufficient capacity.</summary>
    private static void ReserveLists<T>()
    {
        for (var i = 0; i < InitialCapacity.Small; i++)
            ObjectPool<List<T>>.Default.Recycle(new(InitialCapacity.Large));
    }

    private static void Reserve<T>()
        where T : class, new() => ObjectPool<T>.Default.Reserve(Spares);
}
