namespace Skirmish.Battle;

/// <summary>What all races for crystals share.</summary>
public abstract class CrystalRaceConfig : GameModeConfig
{
    /// <summary>The leading camp wins when it has so many for so long.</summary>
    public int CountDownScore = 100;
    public int CountDownTimeSec = 10;

    /// <summary>A crystal.</summary>
    [ResId(typeof(EntityRes))] public uint ScoreResId;
}
