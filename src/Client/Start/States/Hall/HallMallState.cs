namespace Skirmish.Client;

/// <summary>The shop.</summary>
public sealed class HallMallState : HallScreenState<HallMallState, UIHallMall>;
