namespace Skirmish.Battle;

public class FootballModeConfig : GameModeConfig
{
    [ResId(typeof(EntityRes))] public uint GoalResId;
    [ResId(typeof(EntityRes))] public uint BallResId;
    public string ScoreEffect = "";
    public long GoalScore = 30_000_000;
    public long KickScore = 100_000;
    public int BallRecreateDelayMs = 2000;
    public int ScoreBallRecreateDelayMs = 4000;
    public int WuLongCheckTimeMs = 2000;
    public int KeyTimeSec = 60;
    [ResId(typeof(BuffRes))] public uint KeyTimeBuffId;
    public int ExtraTimeSec = 60;
    public long Ai_KaPow = 200_000;
}
