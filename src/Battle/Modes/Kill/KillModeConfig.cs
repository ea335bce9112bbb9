namespace Skirmish.Battle;

public class KillModeConfig : GameModeConfig
{
    public int MaxScore = 10;
    public long KillScoreRatio = 1_000_000;
    [ResId(typeof(EntityRes))] public uint[] ArtifactId = [];
    public uint ArtifactItvlMs = 60_000;
    public int ExtraTimeSec = 60;
}
