namespace Skirmish.Client;

/// <summary>An object that players push along a path: the area around it, its light, and the remaining path.</summary>
public abstract class CartPerformer<T> : ComPerformer<T> where T : ComBase
{
    private const float BlinkTime = 0.1f;

    /// <summary>The template of the path.</summary>
    public string TrackResPath = "";

    /// <summary>Has a diameter of one unit.</summary>
    public SceneNode AreaNode;

    [Optional] public SpriteRenderer? Light;

    private readonly Action _rebuildPath;
    private SceneNode? _track;
    private GridPathMesh? _gpm;

    protected CartPerformer() => _rebuildPath = RebuildPath;

    /// <summary>Must be called when the path changes.</summary>
    protected Action OnPathUpdate => _rebuildPath;

    /// <summary>The side whose colour the path has.</summary>
    protected abstract uint TrackCamp { get; }

    protected static bool IsBlinkOn => (int)(GameStuff.TotalTime / BlinkTime) % 2 == 0;

    protected abstract GridPath GetGridPath(T com);

    public override void UpdatePresentation()
    {
        if (!_gpm)
            return;
        var cell = FixedMathUtility.ToIntVec2(_entity.Transform2D.Pos);
        _gpm.RefreshStart(cell.x, cell.y);
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        _track = ResourceManagerExt.LoadAndInstantiate(TrackResPath, GameWorld.Instance.DynamicResRoot);
        if (!_track)
            return;
        _track.ShowCamp(TrackCamp);
        _gpm = _track.Get<GridPathMesh>();
        RebuildPath();
    }

    protected override void OnUninitialize()
    {
        StopRoutines();
        Destroy(_track);
        (_track, _gpm) = (null, null);
        base.OnUninitialize();
    }

    protected void ShowArea(long radius) =>
        AreaNode.LocalScale = new(2 * FixedMath.FixToFloat(FixedMath.FixDiv(radius, _entity.Transform2D.Scale)));

    /// <summary>Null hides the light.</summary>
    protected void ShowLight(Sprite? sprite)
    {
        if (!Light)
            return;
        Light.SceneNode.SetActive(sprite);
        Light.Sprite = sprite;
    }

    private void RebuildPath()
    {
        if (!_gpm || Com is not { } com)
            return;
        var path = GetGridPath(com);
        _gpm.Refresh(path);
        path.UnlinkAndRecycleList();
    }
}
