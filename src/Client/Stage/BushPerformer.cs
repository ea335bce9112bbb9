namespace Skirmish.Client;

/// <summary>A bush that can be seen through while somebody of the player's own side is in it.</summary>
public sealed class BushPerformer : TerrainPerformer
{
    public SpriteRenderer Sprite;

    /// <summary>How solid it is then.</summary>
    public float HiddenAlpha = 0.8f;

    private HiddenLayer? _layer;

    protected override void OnInitialize()
    {
        _layer = Terrain!.Context.Map.GetGrid(Terrain.Pos.x, Terrain.Pos.y).HiddenLayer;
        _layer?.ChangedCallback += OnHiddenLayerChange;
        OnHiddenLayerChange();
    }

    protected override void OnUninitialize()
    {
        _layer?.ChangedCallback -= OnHiddenLayerChange;
        _layer = null;
    }

    private void OnHiddenLayerChange()
    {
        var isOpen = _layer?.CheckCamp(GameStuff.HostCamp) == true;
        Sprite.Color = Sprite.Color with { a = isOpen ? HiddenAlpha : 1 };
    }
}
