namespace Skirmish.Battle;

/// <summary>A terrain that is only looked at.</summary>
public sealed record Decoration(TerrainConfig Config, TerrainDefine Def);
