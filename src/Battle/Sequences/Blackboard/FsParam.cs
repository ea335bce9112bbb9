namespace Skirmish.Battle;

/// <summary>
/// The blackboard of a sequence: slots for entities, vectors, numbers, objects and visuals. To start a sequence, fill a new one from <see
/// cref="Alloc"/>. The sequence then owns it, and recycles it at its end.
/// </summary>
public sealed class FsParam
{
    private readonly Slots<PoolObjectHandle<Entity>> _entities = new();
    private readonly Slots<Vector2d> _vectors = new();
    private readonly Slots<long> _longs = new();
    private readonly Slots<object?> _objects = new();
    private readonly Slots<IVisual?> _gameObjects = new();
    private bool _pooled;

    public static FsParam Alloc()
    {
        var param = ObjectPool<FsParam>.DefaultAlloc();
        param._pooled = true;
        return param;
    }

    public void Recycle()
    {
        if (!_pooled)
            return;

        _pooled = false;
        _entities.Clear();
        _vectors.Clear();
        _longs.Clear();
        _objects.Clear();
        _gameObjects.Clear();
        ObjectPool<FsParam>.DefaultRecycle(this);
    }

    // Reading a slot that does not exist returns the default value.
    public Entity? GetEntity(int i) => _entities.TryGet(i, out var entity) ? entity.Value : null;
    public Vector2d GetVector(int i) => GetVector(i, Vector2d.Zero);
    public Vector2d GetVector(int i, Vector2d def) => TryGetVector(i, out var v) ? v : def;
    public bool TryGetVector(int i, out Vector2d v) => _vectors.TryGet(i, out v);
    public long GetLong(int i) => GetLong(i, 0);
    public long GetLong(int i, long def) => TryGetLong(i, out var v) ? v : def;
    public bool TryGetLong(int i, out long v) => _longs.TryGet(i, out v);

    /// <summary>Returns null for a skill that its owner no longer has.</summary>
    public object? GetObject(int i) => _objects.TryGet(i, out var obj) && obj is not Skill { IsRemoved: true } ? obj : null;

    public T? GetObject<T>(int i)
        where T : class => GetObject(i) as T;

    public IVisual? GetGameObject(int i) => _gameObjects.TryGet(i, out var go) ? go : null;

    /// <summary>Writing to a negative slot does nothing.</summary>
    public void SetEntity(int i, Entity? ent) => _entities.Set(i, ent);
    public void SetVector(int i, Vector2d v) => _vectors.Set(i, v);
    public void SetLong(int i, long v) => _longs.Set(i, v);
    public void SetObject(int i, object? obj) => _objects.Set(i, obj);
    public void SetGameObject(int i, IVisual? go) => _gameObjects.Set(i, go);

    public void Swap(FsParamType type, int i, int j)
    {
        switch (type)
        {
            case FsParamType.Long:
                _longs.Swap(i, j);
                break;
            case FsParamType.Vector:
                _vectors.Swap(i, j);
                break;
            case FsParamType.Entity:
                _entities.Swap(i, j);
                break;
            case FsParamType.GameObject:
                _gameObjects.Swap(i, j);
                break;
            case FsParamType.Object:
                _objects.Swap(i, j);
                break;
        }
    }

    /// <summary>Calculates the offset from one entity to another. Returns false if one of them is missing.</summary>
    public bool TryGetOffset(int from, int to, out Vector2d offset)
    {
        offset = default;
        if (GetEntity(from) is not { } start || GetEntity(to) is not { } end)
            return false;

        offset = end.Transform2D.Pos - start.Transform2D.Pos;
        return true;
    }

    /// <summary>
    /// The slots of one type. Reading distinguishes slots within the length, even if never written, from those past the end. So the length
    /// must grow in the same steps on all clients, regardless of the array's capacity.
    /// </summary>
    private sealed class Slots<T>
    {
        private T[] _items = new T[InitialCapacity.Small];
        private int _length;

        public bool TryGet(int i, out T item)
        {
            var found = (uint)i < (uint)_length;
            item = found ? _items[i] : default!;
            return found;
        }

        public void Set(int i, T item)
        {
            if (i < 0)
                return;

            if (i >= _length)
                _length = Math.Max(2 * _length, i + 1);

            if (_length > _items.Length)
                Array.Resize(ref _items, _length);

            _items[i] = item;
        }

        public void Swap(int i, int j)
        {
            if (i == j)
                return;

            TryGet(i, out var first);
            TryGet(j, out var second);
            Set(i, second);
            Set(j, first);
        }

        public void Clear()
        {
            Array.Clear(_items, 0, _length);
            _length = 0;
        }
    }
}
