namespace Skirmish.Client;

/// <summary>Who hears what is said, in the order of the tabs.</summary>
public enum eChatClassType { World, Invite, Recruit, Private, Team }
