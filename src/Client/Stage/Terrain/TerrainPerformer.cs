namespace Skirmish.Client;

/// <summary>The root component of a terrain object. Derive from it for objects that react to the battle.</summary>
public class TerrainPerformer : Component, IWarmuppable
{
    protected Terrain? Terrain { get; private set; }

    public void Initialize(Terrain terrain)
    {
        Terrain = terrain;
        OnInitialize();
    }

    public void Uninitialize()
    {
        OnUninitialize();
        Terrain = null;
    }

    /// <summary>Displays the values of the definition. Map editors call it for terrain that is not part of a battle.</summary>
    public virtual void RefreshFromTerrainDefine(TerrainDefine td) { }

    /// <summary>Preloads resources that are not part of the template.</summary>
    public virtual void Warmup() { }

    protected virtual void OnInitialize() { }
    protected virtual void OnUninitialize() { }
}
