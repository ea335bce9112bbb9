namespace Skirmish.Battle;

/// <summary>The record of one level of a crystal.</summary>
public class CrystalLevelRes : KindRes<Crystal>;
