namespace Skirmish.Battle;

/// <summary>Settings that all modes with crystals share.</summary>
public abstract class CrystalRaceConfig : GameModeConfig
{
    /// <summary>The leading camp wins if it keeps this many crystals for this long.</summary>
    public int CountDownScore = 100;
    public int CountDownTimeSec = 10;

    /// <summary>The entity record of a crystal.</summary>
    [ResId(typeof(EntityRes))] public uint ScoreResId;
}
