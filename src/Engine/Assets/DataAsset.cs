namespace Skirmish.Engine;

/// <summary>Data that is loaded by key like a picture, from a JSON file.</summary>
public abstract class DataAsset : EngineObject
{
    private protected override void Die() { }
}
