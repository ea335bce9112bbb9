namespace Skirmish.Battle;

public enum FixedSpawnMode
{
    Default,
    TimeOnDead,
}
