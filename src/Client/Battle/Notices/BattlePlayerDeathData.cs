namespace Skirmish.Client;

/// <summary>A kill in the queue of announcements.</summary>
/// <param name="KillerIcon">The id of the killer's role, or of another portrait if it is 1000 or more.</param>
/// <param name="DeathIcon">The id of the victim's role.</param>
/// <param name="First">True for the first kill of the battle.</param>
public readonly record struct BattlePlayerDeathData(
    string KillerNickname, uint KillerIcon, uint DeathIcon, int ComboKill, uint CampId, bool First);
