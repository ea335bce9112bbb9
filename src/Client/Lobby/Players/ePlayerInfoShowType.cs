namespace Skirmish.Client;

/// <summary>The pages of a player's profile, in tab order.</summary>
public enum ePlayerInfoShowType { Honour, States, Game, Rank, BR_PVE }
