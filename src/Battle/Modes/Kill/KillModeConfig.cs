namespace Skirmish.Battle;

public class KillModeConfig : GameModeConfig
{
    /// <summary>The maximum bounty of a player.</summary>
    public int MaxScore = 10;

    /// <summary>Result score for each point of bounty that a player has won.</summary>
    public long KillScoreRatio = 1_000_000;

    /// <summary>One artifact is on the map at a time. The first one appears at <see cref="ArtifactItvlMs"/>.</summary>
    [ResId(typeof(EntityRes))] public uint[] ArtifactId = [];
    public uint ArtifactItvlMs = 60_000;

    /// <summary>The maximum extra time in a draw.</summary>
    public int ExtraTimeSec = 60;
}
