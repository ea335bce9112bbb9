namespace Skirmish.Battle;

public class KillModeConfig : GameModeConfig
{
    /// <summary>No bounty grows beyond it.</summary>
    public int MaxScore = 10;

    /// <summary>What a bounty point is worth in the player's result.</summary>
    public long KillScoreRatio = 1_000_000;

    /// <summary>One of them lies on the map at a time, from <see cref="ArtifactItvlMs"/> of battle time on.</summary>
    [ResId(typeof(EntityRes))] public uint[] ArtifactId = [];
    public uint ArtifactItvlMs = 60_000;

    /// <summary>How long a draw may go on.</summary>
    public int ExtraTimeSec = 60;
}
