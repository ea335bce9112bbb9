namespace Skirmish.Client;

/// <summary>The channels of the chat, in the order of their tabs.</summary>
public enum eChatClassType { World, Invite, Recruit, Private, Team }
