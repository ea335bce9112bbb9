namespace Skirmish.Battle;

/// <summary>Gives a buff to units that stand on it.</summary>
public sealed class TerrainBuff : Terrain;
