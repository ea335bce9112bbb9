namespace Skirmish.Battle;

public class HookModeConfig : GameModeConfig
{
    public int CountDownScore = 100;
    public int CountDownTimeSec = 10;
    [ResId(typeof(EntityRes))] public uint ScoreResId;
    [ResId(typeof(EntityRes))] public uint HookResId;
    public long HookEnemyScore = 100_000;
    public long HookScoreScore = 300_000;
    public long FinalScore = 500_000;
}
