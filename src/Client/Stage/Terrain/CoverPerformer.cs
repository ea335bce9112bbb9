namespace Skirmish.Client;

/// <summary>
/// Base class of terrain in which units can hide. It is transparent while a unit of the own side is inside, and moves when a unit or a
/// projectile enters.
/// </summary>
public abstract class CoverPerformer : TerrainPerformer
{
    private const float MinMoveInterval = 0.5f;

    // The alpha while a unit of the own side is inside.
    private const float HiddenAlpha = 0.8f;

    /// <summary>Shown when the object moves.</summary>
    public string CollisionEffect = "";
    /// <summary>Duration of the effect in seconds.</summary>
    public float EffectTime = 2;

    private readonly Action<Entity> _onEntityEnter;
    private readonly Action _onHiddenLayerChange;
    private MapGrid? _grid;
    private bool _active;
    private float _lastTriggerTime;

    protected CoverPerformer() => (_onEntityEnter, _onHiddenLayerChange) = (OnEntityEnter, OnHiddenLayerChange);

    protected abstract void ShowAlpha(float alpha);

    protected abstract void Move(Entity entity);

    public override void Warmup() => Warmupper.WarmupEffects(0, CollisionEffect);

    protected override void OnInitialize()
    {
        _grid = Terrain!.Context.Map.GetGrid(Terrain.Pos.x, Terrain.Pos.y);
        SetActive(Enabled && SceneNode.Active);
    }

    protected override void OnUninitialize()
    {
        SetActive(false);
        _grid = null;
    }

    protected override void OnEnable() => SetActive(true);

    protected override void OnDisable() => SetActive(false);

    private void SetActive(bool active)
    {
        if (_grid == null || _active == active)
            return;

        _active = active;
        if (active)
        {
            _grid.EntityEnterGridCallback += _onEntityEnter;
            _grid.HiddenLayer?.ChangedCallback += _onHiddenLayerChange;
            OnHiddenLayerChange();
            return;
        }
        _grid.EntityEnterGridCallback -= _onEntityEnter;
        _grid.HiddenLayer?.ChangedCallback -= _onHiddenLayerChange;
    }

    private void OnHiddenLayerChange() => ShowAlpha(_grid!.HiddenLayer?.CheckCamp(GameStuff.HostCamp) == true ? HiddenAlpha : 1);

    private void OnEntityEnter(Entity entity)
    {
        var isSkipped = GameStuff.VeryLowFps || GameStuff.TotalTime - _lastTriggerTime < MinMoveInterval;
        if (isSkipped || entity is { Unit: null, Bullet: null })
            return;

        _lastTriggerTime = GameStuff.TotalTime;
        Move(entity);
        if (CollisionEffect != "")
            GameStuff.ShowEffect(CollisionEffect, SceneNode, EffectTime);
    }
}
