namespace Skirmish.Engine;

/// <summary>
/// A pool of instances of a template. Free ones are inactive. The instance that was returned last is reused first.
/// </summary>
public sealed class GameObjectPool(SceneNode root, string resKey)
{
    private const int InitQueueCapicity = 16;

    // Expected maximum in a battle. The dictionaries are created with this capacity, because growing them would cause a long frame.
    private const int ExpectedNodes = 4096;

    /// <summary>
    /// If false, parts whose names end with "_high" are removed from new instances. Existing pools apply a change after they were
    /// cleared.
    /// </summary>
    public static bool HighQuality = true;

    /// <summary>The pool of each node, by the node's id.</summary>
    internal static readonly Dictionary<int, GameObjectPool> Inst2Pool = new(ExpectedNodes);

    /// <summary>The nodes that are in use, by id. The value identifies the current use.</summary>
    internal static readonly Dictionary<int, int> UsingInst = new(ExpectedNodes);

    private static int _lastUseId;

    private readonly List<SceneNode> _freeObjQueue = new(InitQueueCapicity);
    private SceneNode? _prefab;
    private bool _highQuality;

    public string PoolKey => resKey;

    public static string MakeResoucreKey(string resName, string? assetName) =>
        assetName == null ? resName : $"{resName}_{assetName}";

    /// <summary>Identifies the current use of a pooled node. 0 if it is not in use.</summary>
    internal static int UseIdOf(SceneNode go) => UsingInst.GetValueOrDefault(go.InstanceId);

    /// <summary>Creates instances until at least this many are free.</summary>
    public void PreAlloc(int count)
    {
        while (_freeObjQueue.Count < count)
        {
            var copy = MakeCopy();
            if (!copy)
                return;
            AddFree(copy);
        }
    }

    /// <summary>Returns null if the template does not exist, or if the next free instance was destroyed by other code.</summary>
    public SceneNode? Alloc(SceneNode? parent, Vector3 localPos, Vector3 localScale, Quaternion localRot)
    {
        var node = _freeObjQueue.Count > 0 ? TakeFree() : MakeCopy();
        if (!node)
            return null;

        node.Place(parent, localPos, localScale, localRot);

        // The node may still have the layer of an invisible parent.
        node.SetLayer(parent ? parent.Layer : Layers.Default);
        node.SetActive(true);
        UsingInst[node.InstanceId] = ++_lastUseId;
        return node;
    }

    /// <summary>Returns a node to the pool. Ignores nodes that are not in use.</summary>
    public void Recycle(SceneNode? go)
    {
        if (go && UsingInst.Remove(go.InstanceId))
            AddFree(go);
    }

    /// <summary>The free instance that the next <see cref="Alloc"/> would use. Null if none is free.</summary>
    public SceneNode? Peek() => _freeObjQueue.LastOrDefault();

    /// <summary>Destroys the free instances and releases the template. Instances in use are not affected.</summary>
    public void Clear()
    {
        foreach (var node in _freeObjQueue)
            EngineObject.Destroy(node);
        _freeObjQueue.Clear();
        if (!_highQuality)
            EngineObject.Destroy(_prefab);
        _prefab = null;
    }

    public static void RemoveHighQuality(SceneNode trans)
    {
        for (var i = trans.Children.Count - 1; i >= 0; i--)
        {
            var child = trans.Children[i];
            if (child.ObjectName.EndsWith("_high", StringComparison.Ordinal))
                EngineObject.DestroyNow(child);
            else
                RemoveHighQuality(child);
        }
    }

    private SceneNode TakeFree()
    {
        var node = _freeObjQueue[^1];
        _freeObjQueue.RemoveAt(_freeObjQueue.Count - 1);
        return node;
    }

    private void AddFree(SceneNode node)
    {
        node.SetActive(false);
        node.SetParent(root);
        _freeObjQueue.Add(node);
    }

    private SceneNode? MakeCopy()
    {
        if (!_prefab)
            _prefab = MakePrefab();
        if (!_prefab)
            return null;

        var copy = _prefab.Copy();
        Inst2Pool[copy.InstanceId] = this;
        return copy;
    }

    private SceneNode? MakePrefab()
    {
        var template = ResourceManager.Load(resKey);
        _highQuality = HighQuality;
        if (!template || _highQuality)
            return template;

        var stripped = template.CopyAsTemplate();
        RemoveHighQuality(stripped);
        return stripped;
    }
}
