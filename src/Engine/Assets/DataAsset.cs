namespace Skirmish.Engine;

/// <summary>An asset that is loaded from a JSON file.</summary>
public abstract class DataAsset : EngineObject
{
    private protected override void FreeResources() { }
}
