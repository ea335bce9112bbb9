namespace Skirmish.Client;

/// <summary>The channels of the chat, in tab order.</summary>
public enum eChatClassType { World, Invite, Recruit, Private, Team }
