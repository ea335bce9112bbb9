namespace Skirmish.Battle;

/// <summary>A terrain that is only visible and does not affect the simulation.</summary>
public sealed record Decoration(TerrainConfig Config, TerrainDefine Def);
