namespace Skirmish.Foundation;

/// <summary>Bit 1: touching in this frame. Bit 0: touching in the previous frame.</summary>
public enum CollisionStatus
{
    None = 0,
    Exit = 1,
    Enter = 2,
    Stay = 3,
}

/// <summary>A collision status that is updated each frame.</summary>
public struct CollisionStatusWrapper
{
    public CollisionStatus Status;

    public void Step() => Status = (CollisionStatus)((int)Status >> 1);

    public void SetCollid() => Status |= CollisionStatus.Enter;
}

/// <summary>Links a collider to one of its pairs.</summary>
public sealed class CollisionInfo(CollisionPair pair) : LinkNode<CollisionInfo>
{
    public CollisionPair Pair { get; } = pair;

    public SimCollider Other { get; internal set; } = null!;
}

/// <summary>Two colliders that share a grid cell, whether they touch or not.</summary>
public sealed class CollisionPair : SingleLinkNode<CollisionPair>
{
    private readonly CollisionInfo _collision1;
    private readonly CollisionInfo _collision2;

    // Divisor of each collider's part of a push. 0 if the collider is never pushed.
    private int _collisionFactor1;
    private int _collisionFactor2;
    private CollisionStatusWrapper _status;

    public CollisionPair()
    {
        _collision1 = new(this);
        _collision2 = new(this);
    }

    public uint Key { get; private set; }

    /// <summary>The collider that had moved when the pair was found.</summary>
    public SimCollider C1 { get; private set; } = null!;
    public SimCollider C2 { get; private set; } = null!;
    public CollisionStatus Status => _status.Status;
    public Vector2d CollisionPos { get; private set; }

    public bool InCollision => Status >= CollisionStatus.Enter;

    public static CollisionPair Create(SimCollider c1, SimCollider c2)
    {
        var pair = ObjectPool<CollisionPair>.DefaultAlloc();
        pair.Initialize(c1, c2);
        return pair;
    }

    public void Recycle()
    {
        Uninitialize();
        ObjectPool<CollisionPair>.DefaultRecycle(this);
    }

    public static uint GetKey(uint id1, uint id2) => (Math.Min(id1, id2) << 16) + Math.Max(id1, id2);

    private void Initialize(SimCollider c1, SimCollider c2)
    {
        Key = GetKey(c1.Id, c2.Id);
        (C1, C2) = (c1, c2);
        (_collision1.Other, _collision2.Other) = (c2, c1);
        _collision1.AddToList(ref c1.CollisionList);
        _collision2.AddToList(ref c2.CollisionList);

        // If both colliders can move, each is pushed by a third instead of half of the overlap. They separate over several frames,
        // but do not jitter.
        var factor = c1.IsStatic || c2.IsStatic ? 2 : 3;
        _collisionFactor1 = c1.IsStatic ? 0 : factor;
        _collisionFactor2 = c2.IsStatic ? 0 : factor;

        _status = default;
        CollisionPos = Vector2d.Zero;
    }

    private void Uninitialize()
    {
        Key = 0;
        _collision1.RemoveFromList(ref C1.CollisionList);
        _collision2.RemoveFromList(ref C2.CollisionList);
        _collision1.Other = _collision2.Other = null!;
        C1 = C2 = null!;
    }

    internal void UpdateState()
    {
        if (!C1.Changed && !C2.Changed)
        {
            _status.Status = InCollision ? CollisionStatus.Stay : CollisionStatus.None;
            return;
        }

        _status.Step();
        if (!C1.IsEnable || !C2.IsEnable || !C1.NeedCheck(C2))
            return;

        var output = default(CollisionTester.CollisionOutput);
        if (!CollisionTester.GetCollisionOffset(C1.Shape!, C2.Shape!, ref output))
            return;

        _status.SetCollid();
        CollisionPos = output.CollisionPos;
        SolveCollision(output);
    }

    private void SolveCollision(in CollisionTester.CollisionOutput output)
    {
        if ((C1.CMask & C2.TargetCMask) == 0 && (C2.CMask & C1.TargetCMask) == 0)
            return;

        if (_collisionFactor1 != 0)
            C1.Push(output.CollisionOffset / _collisionFactor1, output.CollisionPos);
        if (_collisionFactor2 != 0)
            C2.Push(-output.CollisionOffset / _collisionFactor2, output.CollisionPos);
    }
}
