namespace Skirmish.Client;

/// <summary>The pages of the battle result, in tab order.</summary>
public enum BattleResultPage { Titles, Stats, Damage, Talents }
