namespace Skirmish.Battle;

/// <content>
/// What a battle is made of. It waits in its pools from the beginning, so that a fight allocates nothing: of each class that the
/// records name as many as ten players hardly ever use at once, and in proportion what every fight needs.
/// </content>
public static partial class Warmupper
{
    private const int Spares = 64;
    private const int SpareEntities = 2 * Spares;
    private const int SpareSequences = 8;

    /// <summary>For what a mode sets out in great numbers.</summary>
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

    /// <summary>What befalls an entity.</summary>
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

    /// <summary>Those that searches and notices fill for a moment, with room enough.</summary>
    private static void ReserveLists<T>()
    {
        for (var i = 0; i < InitialCapacity.Small; i++)
            ObjectPool<List<T>>.Default.Recycle(new(InitialCapacity.Large));
    }

    private static void Reserve<T>()
        where T : class, new() => ObjectPool<T>.Default.Reserve(Spares);
}
