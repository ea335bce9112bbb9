namespace Skirmish.Battle;

/// <summary>
/// Casts a fan of rays that pass through units and hit all of them. <see cref="GetFreeDistance"/> returns their maximum length.
/// </summary>
public sealed class RayFan
{
    private readonly Predicate<SimCollider> _isBlocking;
    private readonly Predicate<SimCollider> _canHit;
    private readonly Action<SimCollider> _collect;
    private Entity _source = null!;
    private CampTypeMask _camps;
    private UnitTypeFlag _unitTypes;

    public RayFan()
    {
        _isBlocking = collider => HasLayer(collider, PhysicsLayer.BulletBlock) || IsOtherCamp(collider);
        _canHit = CanHit;
        _collect = Collect;
    }

    /// <summary>The entities that were hit, each once, in the order of the hits.</summary>
    public PoolObjectHandleList<Entity> Hits { get; } = [];

    private CollisionManager Collisions => _source.GameContext.CollisionMgr;
    private int Camp => (int)_source.CampId;

    public void Init(Entity source, CampTypeMask camps, UnitTypeFlag unitTypes)
    {
        _source = source;
        _camps = camps;
        _unitTypes = unitTypes;
        Hits.Clear();
    }

    /// <summary>Distance to the first wall or enemy shield straight ahead, at most <paramref name="distance"/>.</summary>
    public long GetFreeDistance(Vector2d start, Vector2d dir, long distance)
    {
        var blocked = Collisions.RayCast(
            start, start + dir.FixMul(distance), false, Camp, CampCheckType.All,
            (uint)(PhysicsLayer.BulletBlock | PhysicsLayer.Shield), _isBlocking, out _, out var freeDistance);
        return blocked ? freeDistance : distance;
    }

    public void Cast(Vector2d start, Vector2d dir, long length, int count, long angle)
    {
        Hits.Clear();
        var step = count > 1 ? angle / (count - 1) : 0;
        var firstAngle = count > 1 ? -angle / 2 : 0;
        for (var i = 0; i < count; i++)
        {
            var end = start + dir.Rotated(firstAngle + i * step).FixMul(length);
            Collisions.RayCastAll(
                start, end, false, Camp, CampCheckType.All,
                (uint)(PhysicsLayer.Unit | PhysicsLayer.Shield), _canHit, _collect);
        }
    }

    public static bool IsShield(SimCollider? collider) => collider != null && HasLayer(collider, PhysicsLayer.Shield);

    private static bool HasLayer(SimCollider collider, PhysicsLayer layer) => (collider.Mask & (uint)layer) != 0;

    // Rays pass through shields of the same camp.
    private bool IsOtherCamp(SimCollider collider) => collider.UserData is Entity ent && ent.CampId != _source.CampId;

    private bool CanHit(SimCollider collider)
    {
        if (collider.UserData is not Entity { Enabled: true } ent)
            return false;

        return IsShield(collider)
            ? IsOtherCamp(collider)
            : _source.CheckSelection(ent) && GameCommon.Check(_camps, _source, ent) && GameCommon.Check(_unitTypes, ent);
    }

    private void Collect(SimCollider collider)
    {
        var ent = (Entity)collider.UserData!;
        if (!Hits.Contains(ent))
            Hits.Add(ent);
    }
}
