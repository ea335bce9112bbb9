namespace Skirmish.Battle;

public class RobHensModeConfig : GameModeConfig
{
    public int WinScore = 500;
    public int WarningScore = 100;
    public int NormalScore = 1;
    public int SpecialScore = 2;
    public int AddScoreTimeMs = 1500;
    [ResId(typeof(EntityRes))] public uint ScoreEntResId;
    [ResId(typeof(EntityRes))] public uint[] SpecialScoreAreaResId = [];
    [ResId(typeof(BuffRes))] public uint SpecialScoreBuff;
    public long ScoreToEndScore = 10_000;
    public long HensKillScore = 1_000_000;
}
