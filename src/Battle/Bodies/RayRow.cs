namespace Skirmish.Battle;

/// <summary>Parallel rays. A collider that blocks one of them limits the length of all.</summary>
public readonly record struct RayRow(Vector2d Start, Vector2d Dir, int Count, long First, long Step, bool IgnoreStart)
{
    // Rays hit colliders of every camp.
    private const int AnyCamp = 0;

    /// <summary>Distance to the first collider on these layers, at most <paramref name="length"/>.</summary>
    public long GetReach(CollisionManager world, long length, PhysicsLayer blocks)
    {
        for (var i = 0; i < Count; i++)
        {
            var start = GetStart(i);
            world.RayCast(
                start, start + Dir.FixMul(length), IgnoreStart, AnyCamp, CampCheckType.All, (uint)blocks, null, out _, out length);
        }

        return length;
    }

    /// <summary>Calls <paramref name="hit"/> for every collider on these layers that a ray hits.</summary>
    public void Cast(CollisionManager world, long length, PhysicsLayer layers, Predicate<SimCollider>? filter, Action<SimCollider> hit)
    {
        for (var i = 0; i < Count && length > 0; i++)
        {
            var start = GetStart(i);
            world.RayCastAll(start, start + Dir.FixMul(length), IgnoreStart, AnyCamp, CampCheckType.All, (uint)layers, filter, hit);
        }
    }

    private Vector2d GetStart(int i) => Start + Dir.rotatedLeft.FixMul(First + i * Step);
}
