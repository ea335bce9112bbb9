namespace Skirmish.Battle;

/// <content>Terrain that comes and goes.</content>
public partial class Map
{
    public Terrain AddTerrain(TerrainConfig tc, TerrainDefine def) => throw new NotSupportedException("Map.AddTerrain");
    public void RemoveTerrain(Terrain terrain) => throw new NotSupportedException("Map.RemoveTerrain");
    public bool CheckFillTerrain(TerrainDefine def, int x, int y) => Terrain.CheckFill(def, x, y, Grids, Width, Height, false);
}
