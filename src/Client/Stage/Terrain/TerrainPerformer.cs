namespace Skirmish.Client;

/// <summary>Stands at the top of a terrain's look. Looks that react to the battle derive from it.</summary>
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

    /// <summary>Loads ahead what the look will need beyond its own template.</summary>
    public virtual void Warmup() { }

    protected virtual void OnInitialize() { }
    protected virtual void OnUninitialize() { }
}
