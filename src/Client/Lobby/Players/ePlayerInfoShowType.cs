namespace Skirmish.Client;

/// <summary>The pages of a player's profile, in the order of their tabs.</summary>
public enum ePlayerInfoShowType { Honour, States, Game, Rank, BR_PVE }
