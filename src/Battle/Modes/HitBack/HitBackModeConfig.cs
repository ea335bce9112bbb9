namespace Skirmish.Battle;

public class HitBackModeConfig : GameModeConfig
{
    public int ExtraLifeCnt = 10;

    /// <summary>Number of outer rings of cells that are removed at the start.</summary>
    public int InitLayerCnt = 2;

    /// <summary>Minimum width of the remaining arena, in cells.</summary>
    public int MinLeftLayerWidth = 6;
    public int SpreadDelayMs = 20_000;
    public int SpreadItvlMs = 10_000;
    [ResId(typeof(EntityRes))] public uint SpreadEntResId;
}
