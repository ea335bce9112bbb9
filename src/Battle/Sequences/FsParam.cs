namespace Skirmish.Battle;

/// <summary>The blackboard of a sequence: slots for entities, vectors, numbers, objects and things to look at.</summary>
public class FsParam
{
    public Entity? GetEntity(int i) => throw new NotSupportedException("FsParam.GetEntity");
    public Vector2d GetVector(int i) => GetVector(i, Vector2d.Zero);
    public Vector2d GetVector(int i, Vector2d def) => TryGetVector(i, out var v) ? v : def;
    public bool TryGetVector(int i, out Vector2d v) => throw new NotSupportedException("FsParam.TryGetVector");
    public long GetLong(int i) => GetLong(i, 0);
    public long GetLong(int i, long def) => TryGetLong(i, out var v) ? v : def;
    public bool TryGetLong(int i, out long v) => throw new NotSupportedException("FsParam.TryGetLong");
    public object? GetObject(int i) => throw new NotSupportedException("FsParam.GetObject");

    public T? GetObject<T>(int i)
        where T : class => GetObject(i) as T;

    public IVisual? GetGameObject(int i) => throw new NotSupportedException("FsParam.GetGameObject");

    /// <summary>Writing to a negative slot does nothing.</summary>
    public void SetEntity(int i, Entity? ent) => throw new NotSupportedException("FsParam.SetEntity");
    public void SetVector(int i, Vector2d v) => throw new NotSupportedException("FsParam.SetVector");
    public void SetLong(int i, long v) => throw new NotSupportedException("FsParam.SetLong");
    public void SetObject(int i, object? obj) => throw new NotSupportedException("FsParam.SetObject");
    public void SetGameObject(int i, IVisual? go) => throw new NotSupportedException("FsParam.SetGameObject");
}
