namespace Skirmish.Battle;

public class HitBackModeConfig : GameModeConfig
{
    public int ExtraLifeCnt = 10;
    public int InitLayerCnt = 2;
    public int MinLeftLayerWidth = 6;
    public int SpreadDelayMs = 20_000;
    public int SpreadItvlMs = 10_000;
    [ResId(typeof(EntityRes))] public uint SpreadEntResId;
}
