namespace Skirmish.Engine;

/// <summary>Copies of one template that wait, inactive, to be used again: the last one given back is the first handed out.</summary>
public sealed class GameObjectPool(SceneNode root, string resKey)
{
    private const int InitQueueCapicity = 16;

    // So many nodes a battle makes at most. Tables that grow in the middle of it would make it stumble.
    private const int UsualNodes = 4096;

    /// <summary>Off, copies lack every part whose name ends with "_high". A pool keeps what it began with until it is cleared.</summary>
    public static bool HighQuality = true;

    /// <summary>The pool that made a node, by the node's id.</summary>
    internal static readonly Dictionary<int, GameObjectPool> Inst2Pool = new(UsualNodes);

    /// <summary>The nodes handed out, by id, each with the number of its hand-out.</summary>
    internal static readonly Dictionary<int, int> UsingInst = new(UsualNodes);

    private static int _handOuts;

    private readonly List<SceneNode> _freeObjQueue = new(InitQueueCapicity);
    private SceneNode? _prefab;
    private bool _highQuality;

    public string PoolKey => resKey;

    public static string MakeResoucreKey(string resName, string? assetName) =>
        assetName == null ? resName : $"{resName}_{assetName}";

    /// <summary>Tells one use of a pooled node from the next; 0 for a node that no pool has handed out.</summary>
    internal static int HandOutOf(SceneNode go) => UsingInst.GetValueOrDefault(go.InstanceId);

    /// <summary>Makes copies until so many are free.</summary>
    public void PreAlloc(int count)
    {
        while (_freeObjQueue.Count < count)
        {
            var copy = MakeCopy();
            if (!copy)
                return;
            PutAway(copy);
        }
    }

    /// <summary>Null if the template is missing, or if others have destroyed the copy whose turn it is.</summary>
    public SceneNode? Alloc(SceneNode? parent, Vector3 localPos, Vector3 localScale, Quaternion localRot)
    {
        var node = _freeObjQueue.Count > 0 ? TakeFree() : MakeCopy();
        if (!node)
            return null;

        node.Place(parent, localPos, localScale, localRot);

        // Its last use may have been on somebody unseen.
        node.SetLayer(parent ? parent.Layer : Layers.Default);
        node.SetActive(true);
        UsingInst[node.InstanceId] = ++_handOuts;
        return node;
    }

    /// <summary>Takes back what is handed out; anything else is left alone.</summary>
    public void Recycle(SceneNode? go)
    {
        if (go && UsingInst.Remove(go.InstanceId))
            PutAway(go);
    }

    /// <summary>The copy that would be handed out next; null if none is free.</summary>
    public SceneNode? Peek() => _freeObjQueue.LastOrDefault();

    /// <summary>Gives up the free copies and the template. Copies in use are not touched.</summary>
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

    private void PutAway(SceneNode node)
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
