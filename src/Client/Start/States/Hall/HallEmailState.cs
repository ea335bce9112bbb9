namespace Skirmish.Client;

public sealed class HallEmailState : HallScreenState<HallEmailState, UIEmail>;
