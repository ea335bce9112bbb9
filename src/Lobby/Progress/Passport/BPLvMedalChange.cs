namespace Skirmish.Lobby;

/// <summary>The passport rose, as the server tells it.</summary>
public readonly record struct BPLvMedalChange(uint PreLv, uint FinalLv, uint PreMedalCnt, uint FinalMedalCnt);
