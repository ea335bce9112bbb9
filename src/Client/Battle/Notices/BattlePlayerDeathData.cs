namespace Skirmish.Client;

/// <summary>A kill that waits to be announced.</summary>
/// <param name="KillerIcon">A role, or from 1000 on a portrait of something else.</param>
/// <param name="DeathIcon">The victim's role.</param>
/// <param name="First">The first kill of the battle.</param>
public readonly record struct BattlePlayerDeathData(
    string KillerNickname, uint KillerIcon, uint DeathIcon, int ComboKill, uint CampId, bool First);
