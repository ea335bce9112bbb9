namespace Skirmish.Engine;

/// <summary>Pools of nodes by the key of their template. Free instances are children of the manager's node.</summary>
public sealed partial class GameObjectPoolMgr : MonoSingleton<GameObjectPoolMgr>
{
    private static readonly Dictionary<string, GameObjectPool> PoolDict = [];

    public static GameObjectPool? GetPool(string? resKey)
    {
        if (string.IsNullOrEmpty(resKey))
            return null;
        if (!PoolDict.TryGetValue(resKey, out var pool))
            PoolDict[resKey] = pool = new(Instance.SceneNode, resKey);
        return pool;
    }

    public static SceneNode? Alloc(string? resKey, SceneNode? parent = null) =>
        Alloc(resKey, parent, Vector3.Zero, Vector3.One, Quaternion.Identity);

    public static SceneNode? Alloc(string? resKey, SceneNode? parent, Vector3 localPos, Vector3 localScale, Quaternion localRot) =>
        GetPool(resKey)?.Alloc(parent, localPos, localScale, localRot);

    public static void PreAlloc(string? resKey, int cnt) => GetPool(resKey)?.PreAlloc(cnt);

    public static SceneNode? Peek(string? resKey) => GetPool(resKey)?.Peek();

    /// <summary>Returns a node to its pool. Destroys it if it does not belong to one.</summary>
    public static void Recycle(SceneNode? go)
    {
        if (!go)
            return;
        if (GameObjectPool.Inst2Pool.TryGetValue(go.InstanceId, out var pool))
            pool.Recycle(go);
        else
            Destroy(go);
    }

    public static void Recycle(ref SceneNode? go)
    {
        Recycle(go);
        go = null;
    }

    /// <summary>Clears all pools. Nodes that are in use will be destroyed when they are recycled.</summary>
    public static void ClearAll()
    {
        foreach (var pool in PoolDict.Values)
            pool.Clear();
        PoolDict.Clear();
        GameObjectPool.Inst2Pool.Clear();
        GameObjectPool.UsingInst.Clear();
    }

    /// <summary>Clears the pools, because their free instances are destroyed together with the manager's node.</summary>
    protected override void Uninitialize() => ClearAll();
}
