namespace Skirmish.Battle;

public enum SpawnMethod
{
    Default,
    Eject,
}
