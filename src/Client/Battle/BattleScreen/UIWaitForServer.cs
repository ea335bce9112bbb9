namespace Skirmish.Client;

/// <summary>Shown while the battle waits for the server, which has stopped sending.</summary>
[ResourceConfig("UI/Battle/UIWaitForServer")]
public sealed class UIWaitForServer : UIMenu<UIWaitForServer>;
