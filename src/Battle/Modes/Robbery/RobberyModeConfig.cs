namespace Skirmish.Battle;

public class RobberyModeConfig : GameModeConfig
{
    public int CountDownScore = 100;
    public int CountDownTimeSec = 10;
    [ResId(typeof(EntityRes))] public uint ScoreResId;
    public long InitDesnity;
    public int SmallScoreGenItvlMs = 1000;
    public ScoreAttrModifierMeta AttrModifier = new();
    public long CollectScore = 20_000;
    public long FinalScore = 40_000;
}
