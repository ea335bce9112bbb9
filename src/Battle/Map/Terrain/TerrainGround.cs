namespace Skirmish.Battle;

public sealed class TerrainGround : Terrain;
