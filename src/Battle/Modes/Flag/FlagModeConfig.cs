namespace Skirmish.Battle;

public class FlagModeConfig : GameModeConfig
{
    public long FlagKillScore = 7_000_000;
    public long FlagReturnScore = 7_000_000;
    public long FlagDeliverScore = 20_000_000;
    public int KeyTimeSec = 60;
    [ResId(typeof(BuffRes))] public uint KeyTimeBuffId;
    public int ExtraTimeSec = 60;
    public long Ai_KaPow = 200_000;
}
