namespace Skirmish.Client;

/// <summary>The hall itself, from which all other places are reached.</summary>
public sealed class HallMainState : HallScreenState<HallMainState, UIHallMain>;
