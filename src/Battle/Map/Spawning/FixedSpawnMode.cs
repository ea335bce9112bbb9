namespace Skirmish.Battle;

public enum FixedSpawnMode
{
    Default,

    /// <summary>The interval starts when no entity of the last batch exists any more.</summary>
    TimeOnDead,
}
