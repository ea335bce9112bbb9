namespace Skirmish.Battle;

public class Moba2ModeConfig : LaneModeConfig
{
    public long DeliverScoreExp = 10_000_000;
    public int[] BatchNeedScore = [10, 20, 30];
    public int DeathDropScore = 3;
    public ScoreResInfo[] ScoreRess = [];
    [ResId(typeof(EntityRes))] public uint ScoreDeliverEntResId;
}
