namespace Skirmish.Client;

/// <summary>Friends, and everybody else the player has to do with.</summary>
public sealed class HallFriendsState : HallScreenState<HallFriendsState, UIFriends>;
