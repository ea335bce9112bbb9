namespace Skirmish.Battle;

public enum TerrainFillMethod
{
    None,
    GroundEdge,
}
