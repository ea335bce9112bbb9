namespace Skirmish.Client;

/// <summary>What the rows of a battle's result tell of everybody.</summary>
public enum BattleResultPage { Titles, Deeds, Damage, Talents }
