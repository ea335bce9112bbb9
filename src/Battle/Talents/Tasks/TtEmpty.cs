namespace Skirmish.Battle;

/// <summary>Only functions count it.</summary>
public sealed class TtEmpty : TalentTask;
