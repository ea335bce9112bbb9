namespace Skirmish.Client;

/// <summary>A thing that players push along a road: the area around it that counts, its lamp, and the rest of its road.</summary>
public abstract class CartPerformer<T> : ComPerformer<T> where T : ComBase
{
    private const float BlinkTime = 0.1f;

    /// <summary>The template of the road.</summary>
    public string TrackResPath = "";

    /// <summary>One unit across.</summary>
    public SceneNode AreaNode;

    [Optional] public SpriteRenderer? Light;

    private readonly Action _rebuildPath;
    private SceneNode? _track;
    private GridPathMesh? _gpm;

    protected CartPerformer() => _rebuildPath = RebuildPath;

    /// <summary>To be called whenever the way changes.</summary>
    protected Action PathUpdate => _rebuildPath;

    /// <summary>Whose colour the road has.</summary>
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

    /// <summary>Off without a picture.</summary>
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
