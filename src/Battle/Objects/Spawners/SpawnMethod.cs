namespace Skirmish.Battle;

/// <summary>Whether new entities appear at their position, or are thrown there from the spawner.</summary>
public enum SpawnMethod
{
    Default,
    Eject,
}
