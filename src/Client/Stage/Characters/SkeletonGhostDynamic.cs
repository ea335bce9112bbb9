namespace Skirmish.Client;

/// <summary>Leaves fading pictures of a skeleton behind it, for as long as one is bound.</summary>
public sealed class SkeletonGhostDynamic : Component
{
    /// <summary>Seconds from one picture to the next.</summary>
    public float spawnRate = 0.05f;

    /// <summary>Each in a colour of its own.</summary>
    public bool dynamicColor;

    public Color color = Color.White with { a = 0 };

    /// <summary>Like light. Its strength does not depend on the colour's alpha.</summary>
    public bool additive = true;

    public int maximumGhosts = 10;
    public float fadeSpeed = 10;

    /// <summary>The strength at the beginning.</summary>
    public float textureFade = 1;

    /// <summary>In one order with the model, otherwise behind it.</summary>
    public bool sortWithDistanceOnly;

    public float zOffset;

    private SkeletonGhost[] _pool = [];
    private int _poolIndex;
    private double _nextSpawnTime;
    private SkeletonRenderer? _skeletonRenderer;

    /// <summary>Null ends the trail.</summary>
    public void SetRenderer(SkeletonRenderer? renderer) => _skeletonRenderer = renderer;

    protected override void OnStart()
    {
        _nextSpawnTime = Clock.Time + spawnRate;
        _pool = [.. Enumerable.Range(0, maximumGhosts).Select(_ => MakeGhost())];
        if (!_skeletonRenderer)
            _skeletonRenderer = SceneNode.Get<SkeletonRenderer>();
    }

    protected override void OnUpdate()
    {
        if (!_skeletonRenderer || Clock.Time < _nextSpawnTime || _pool.Length == 0)
            return;
        _nextSpawnTime = Clock.Time + spawnRate;
        Spawn(_pool[_poolIndex], _skeletonRenderer);
        _poolIndex = (_poolIndex + 1) % _pool.Length;
    }

    protected override void OnDestroy()
    {
        foreach (var ghost in _pool)
        {
            if (ghost)
                EngineObject.Destroy(ghost.SceneNode);
        }
    }

    private SkeletonGhost MakeGhost()
    {
        var node = new SceneNode($"{SceneNode.ObjectName} Ghost");
        node.SetActive(false);
        return node.Add<SkeletonGhost>();
    }

    private void Spawn(SkeletonGhost ghost, SkeletonRenderer model)
    {
        var tint = dynamicColor
            ? new Color(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle(), color.a)
            : color;
        ghost.Show(model, tint with { a = textureFade * (additive ? 1 : tint.a) }, additive, fadeSpeed);
        if (!sortWithDistanceOnly)
            ghost.SortingOrder--;

        // Placed on the model and left there.
        ghost.SceneNode.Place(model.SceneNode, new(0, 0, zOffset), Vector3.One, Quaternion.Identity);
        ghost.SceneNode.SetLayer(model.SceneNode.Layer);
        ghost.SceneNode.SetParent(null, keepWorld: true);
    }
}
