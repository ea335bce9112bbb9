namespace Skirmish.Client;

public sealed class HallBindAccountState : HallScreenState<HallBindAccountState, UIHallBindAccount>;
