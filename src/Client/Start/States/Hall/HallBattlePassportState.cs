namespace Skirmish.Client;

public sealed class HallBattlePassportState : HallScreenState<HallBattlePassportState, UIHallBattlePassport>;
