namespace Skirmish.Battle;

public enum TerrainType
{
    None,
    Hole,
    Block,
    Bush,
    LowBlock,
    Buff,
    Ground,
    ConveyorBelt,
}
