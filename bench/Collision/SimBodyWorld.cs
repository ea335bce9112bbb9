/*
 * Connects the scenarios to CollisionManager and folds what it answers into a running hash, so
 * that a change in its behaviour shows up as a different number. Each body is a pooled list node
 * that owns a collider and serves as its transform. Query results enter the hash at once, while
 * contacts and positions are added when Hash is called. CreateMap must come before the first Add,
 * and Close after Hash.
 */
namespace Skirmish.Bench;

/// <summary>The battle's own collision world, used in the same way as by its entities.</summary>
public sealed class SimBodyWorld : IBodyWorld
{
    private const uint Blocks = 1;
    private const uint Units = 2;
    private const uint Bullets = 4;

    private readonly CollisionManager _world = new();
    private Body? _bodies;
    private ulong _hash;

    public void CreateMap(int size) => _world.Initialize(size, size, Blocks);

    public void Close() => _world.Uninitialize();

    public IBody Add(BodyKind kind, int camp, Vector2d pos)
    {
        var body = ObjectPool<Body>.DefaultAlloc();
        body.AddToList(ref _bodies);
        body.Initialize(this, kind, camp, pos);
        return body;
    }

    public void Step() => _world.UpdateFrame();

    public int CountUnits(Vector2d pos, long radius)
    {
        var units = _world.GetObjectsIncircle<Body>(pos, radius, 0, CampCheckType.All, Units);
        var count = units.Count;
        // The ids are hashed in the order of the list, so a different order of the same units also
        // changes the hash.
        foreach (var unit in units)
            AddToHash(unit.Collider.Id);
        // The list goes back to the pool, so it must not be used after this. The count was read
        // before.
        units.RecycleToObjectPool();
        return count;
    }

    public bool SeesUnit(Vector2d pos, long radius)
    {
        var unit = _world.FindNearestObjectIncircle<Body>(pos, radius, 0, CampCheckType.All, Units, blockMask: Blocks);
        // Finding no unit is hashed as 0, so that a miss also leaves its place in the sequence.
        AddToHash(unit?.Collider.Id ?? 0);
        return unit != null;
    }

    public bool HitsBlock(Vector2d start, Vector2d end)
    {
        var hit = _world.RayCast(start, end, ignoreStart: false, 0, CampCheckType.All, Blocks, null, out _, out var distance);
        // The distance is hashed whether or not the ray hit.
        AddToHash((ulong)distance);
        return hit;
    }

    /// <summary>A hash of all query results, contacts and positions.</summary>
    public ulong Hash()
    {
        // This continues the running hash, so a second call would return another value. Removed
        // bodies are no longer in the list, and their contacts do not count.
        foreach (var body in _bodies)
        {
            AddToHash(body.Collider.Id);
            AddToHash((ulong)body.Pos.x);
            AddToHash((ulong)body.Pos.y);
            AddToHash((ulong)body.Angle);
            AddToHash(body.Contacts);
        }

        return _hash;
    }

    /// <summary>
    /// The result depends on the order as well as on the values, because each one is mixed into the
    /// hash of all before it.
    /// </summary>
    private void AddToHash(ulong value) => _hash = (_hash ^ value) * 0x9E3779B97F4A7C15 + (_hash >> 29);

    private sealed class Body : LinkNode<Body>, IBody, ISimTransform
    {
        /// <summary>
        /// One static delegate serves all bodies and finds its own through UserData. The statuses
        /// are summed, so the order of the contacts of one body within a step does not matter.
        /// </summary>
        private static readonly Action<SimCollider, SimCollider, CollisionPair> OnContact =
            (self, _, pair) => ((Body)self.UserData!).Contacts += (ulong)pair.Status;

        private SimBodyWorld _owner = null!;

        public SimCollider Collider { get; private set; } = null!;
        public ulong Contacts { get; private set; }

        public Vector2d Pos
        {
            get;
            set
            {
                field = value;
                // The collider has this body as its transform, so the new position is stored
                // before the collider is updated.
                Collider.UpdateTransform();
                Collider.SetDirty();
            }
        }

        public long Angle { get; set; }
        public long Scale => FixedMath.One;

        public void Initialize(SimBodyWorld owner, BodyKind kind, int camp, Vector2d pos)
        {
            _owner = owner;
            // The body may come from the pool, with the count of its last use.
            Contacts = 0;
            Collider = owner._world.AddCollider();
            Collider.SetCamp(camp);
            (Collider.Mask, Collider.TargetMask) = kind switch
            {
                BodyKind.Block => (Blocks, 0u),
                BodyKind.Bullet => (Bullets, Blocks | Units),
                BodyKind.Sensor => (0u, Units),
                _ => (Units, Blocks | Units),
            };
            if (kind == BodyKind.Block)
            {
                Collider.Flag = ColliderFlag.Static;
                Collider.CMask = Blocks;
                Collider.SetRect(Vector2d.One);
            }
            else
            {
                Collider.SetCircle(kind.Radius);
            }

            // Mask and TargetMask above select what is detected, and the CMask pair what is
            // pushed. Bullets and sensors get no CMask here.
            if (kind.IsUnit)
                (Collider.CMask, Collider.TargetCMask) = (Units, Blocks | Units);

            Collider.UserData = this;
            Collider.EventHandler = OnContact;
            Collider.Transform = this;
            Collider.IsEnable = true;
            // The setter uses the collider, so the position can only be set once the collider and
            // its transform are in place.
            Pos = pos;
            Collider.Ready();
        }

        public void Walk(Vector2d move) => Pos += move;

        /// <summary>
        /// The pool may hand this object out again in the next Add, so the caller must drop its
        /// reference, as BattleScenario does by shooting a new bullet at once.
        /// </summary>
        public void Remove()
        {
            _owner._world.RemoveCollider(Collider);
            this.RemoveFromList(ref _owner._bodies);
            this.RecycleToObjectPool();
        }
    }
}
