namespace Skirmish.Client;

public sealed class HallTaskState : HallScreenState<HallTaskState, UITask>;
