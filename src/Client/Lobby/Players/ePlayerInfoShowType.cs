namespace Skirmish.Client;

/// <summary>The pages of a player's card, in the order of their tabs.</summary>
public enum ePlayerInfoShowType { Honour, States, Game, Rank, BR_PVE }
