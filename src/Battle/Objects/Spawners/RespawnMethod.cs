namespace Skirmish.Battle;

/// <summary>When a spawner may continue: always, when its last entity was moved or destroyed, or only when it was destroyed.</summary>
public enum RespawnMethod
{
    Auto,
    Move,
    Destroy,
}
