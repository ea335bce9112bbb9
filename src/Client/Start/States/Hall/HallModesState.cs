namespace Skirmish.Client;

public sealed class HallModesState : HallScreenState<HallModesState, UIHallModes>;
