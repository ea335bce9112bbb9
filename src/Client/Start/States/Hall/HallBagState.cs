namespace Skirmish.Client;

/// <summary>What the player carries around.</summary>
public sealed class HallBagState : HallScreenState<HallBagState, UIHallBag>;
