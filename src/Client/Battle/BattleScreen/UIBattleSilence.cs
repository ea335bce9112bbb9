namespace Skirmish.Client;

/// <summary>Tells why the battle stands still: nothing comes from its server.</summary>
[ResourceConfig("UI/Battle/UIBattleSilence")]
public sealed class UIBattleSilence : UIMenu<UIBattleSilence>;
