namespace Skirmish.Client;

/// <summary>Shown while the battle waits for the server, which has stopped sending.</summary>
[ResourceConfig("UI/Battle/UIBattleSilence")]
public sealed class UIBattleSilence : UIMenu<UIBattleSilence>;
