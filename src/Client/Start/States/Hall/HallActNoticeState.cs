namespace Skirmish.Client;

public sealed class HallActNoticeState : HallScreenState<HallActNoticeState, UIHallActNotice>;
