namespace Skirmish.Battle;

public class RobberyModeConfig : CrystalRaceConfig
{
    /// <summary>The number of crystals per map cell at the start.</summary>
    public long InitDesnity;
    public int SmallScoreGenItvlMs = 1000;

    /// <summary>Changes the attributes of players depending on their crystals.</summary>
    public ScoreAttrModifierMeta AttrModifier = new();
    public long CollectScore = 20_000;
    public long FinalScore = 40_000;
}
