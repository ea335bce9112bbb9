namespace Skirmish.Battle;

/// <summary>Parallel rays. A collider that blocks one of them limits the length of all.</summary>
public readonly record struct RayRow(Vector2d Start, Vector2d Dir, int Count, long FirstOffset, long OffsetStep, bool IgnoreStart)
{
    // Rays hit colliders of every camp.
    private const int AnyCamp = 0;

    /// <summary>Distance to the first collider on these layers, at most <paramref name="length"/>.</summary>
    public long GetFreeDistance(CollisionManager collisions, long length, PhysicsLayer blockingLayers)
    {
        for (var i = 0; i < Count; i++)
        {
            var start = GetStart(i);
            collisions.RayCast(
                start, start + Dir.FixMul(length), IgnoreStart, AnyCamp, CampCheckType.All, (uint)blockingLayers, null, out _, out length);
        }

        return length;
    }

    /// <summary>Calls <paramref name="onHit"/> for every collider on these layers that a ray hits.</summary>
    public void Cast(
        CollisionManager collisions, long length, PhysicsLayer layers, Predicate<SimCollider>? filter, Action<SimCollider> onHit)
    {
        for (var i = 0; i < Count && length > 0; i++)
        {
            var start = GetStart(i);
            collisions.RayCastAll(start, start + Dir.FixMul(length), IgnoreStart, AnyCamp, CampCheckType.All, (uint)layers, filter, onHit);
        }
    }

    private Vector2d GetStart(int i) => Start + Dir.rotatedLeft.FixMul(FirstOffset + i * OffsetStep);
}
