namespace Skirmish.Battle;

public class RobberyModeConfig : CrystalRaceConfig
{
    /// <summary>Crystals on each cell of the map at the start.</summary>
    public long InitDesnity;
    public int SmallScoreGenItvlMs = 1000;

    /// <summary>What a player's crystals do to it.</summary>
    public ScoreAttrModifierMeta AttrModifier = new();
    public long CollectScore = 20_000;
    public long FinalScore = 40_000;
}
