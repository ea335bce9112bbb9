namespace Skirmish.Client;

/// <summary>Leaves fading copies of a skeleton behind while one is assigned.</summary>
public sealed class SkeletonGhostDynamic : Component
{
    /// <summary>Seconds between two copies.</summary>
    public float spawnRate = 0.05f;

    /// <summary>Gives each copy a random colour.</summary>
    public bool dynamicColor;

    public Color color = Color.White with { a = 0 };

    /// <summary>Uses additive blending. The strength then does not depend on the alpha of <see cref="color"/>.</summary>
    public bool additive = true;

    public int maximumGhosts = 10;
    public float fadeSpeed = 10;

    /// <summary>The initial strength.</summary>
    public float textureFade = 1;

    /// <summary>If true, the copies have the same sorting order as the model. If false, they are drawn behind it.</summary>
    public bool sortWithDistanceOnly;

    public float zOffset;

    private SkeletonGhost[] _pool = [];
    private int _poolIndex;
    private double _nextSpawnTime;
    private SkeletonRenderer? _skeletonRenderer;

    /// <summary>Null stops the effect.</summary>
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

        // Place the copy relative to the model, and then detach it.
        ghost.SceneNode.Place(model.SceneNode, new(0, 0, zOffset), Vector3.One, Quaternion.Identity);
        ghost.SceneNode.SetLayer(model.SceneNode.Layer);
        ghost.SceneNode.SetParent(null, keepWorld: true);
    }
}
