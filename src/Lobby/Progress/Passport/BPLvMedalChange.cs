namespace Skirmish.Lobby;

/// <summary>A higher level of the passport, as announced by the server.</summary>
public readonly record struct BPLvMedalChange(uint PreLv, uint FinalLv, uint PreMedalCnt, uint FinalMedalCnt);
