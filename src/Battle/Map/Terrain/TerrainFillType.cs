namespace Skirmish.Battle;

public enum TerrainFillType
{
    Full,
    Grid,
    Triangle,
}
