namespace Skirmish.Battle;

public enum RespawnMethod
{
    Auto,
    Move,
    Destroy,
}
