namespace Skirmish.Battle;

public class RugbyModeConfig : GameModeConfig
{
    public string DeliverTipsRes = "";
    [ResId(typeof(EntityRes))] public uint GoalResId;
    [ResId(typeof(EntityRes))] public uint BallResId;
    public string ScoreEffect = "";
    public long GoalScore = 30_000_000;
    public long RugbyKillScore = 700_000;
    public long HoldTimeScore = 20_000;
    public int BallRecreateDelayMs = 2000;
    public int KeyTimeSec = 60;
    [ResId(typeof(BuffRes))] public uint KeyTimeBuffId;
    public int ExtraTimeSec = 60;
    public long Ai_KaPow = 200_000;
}
