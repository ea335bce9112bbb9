namespace Skirmish.Battle;

/// <summary>Gives a buff to whoever stands on it.</summary>
public sealed class TerrainBuff : Terrain;
