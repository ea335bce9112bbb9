namespace Skirmish.Battle;

/// <summary>What a crystal is at one level.</summary>
public class CrystalLevelRes : KindRes<Crystal>;
