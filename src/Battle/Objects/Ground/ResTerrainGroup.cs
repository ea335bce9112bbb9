/*
 * Selects the terrain that ComTerrainGroup creates and the number of tiles along each axis.
 */
namespace Skirmish.Battle;

public class ResTerrainGroup
{
    [ResId(typeof(TerrainDefine))] public uint Id;
    public int CountX = 1;
    public int CountY = 1;
}
