namespace Skirmish.Client;

/// <summary>The noticeboard.</summary>
public sealed class HallMomentsState : HallScreenState<HallMomentsState, UIHallMoments>;
