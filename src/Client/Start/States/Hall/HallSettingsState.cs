namespace Skirmish.Client;

public sealed class HallSettingsState : HallScreenState<HallSettingsState, UISettings>;
