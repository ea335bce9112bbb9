namespace Skirmish.Battle;

/// <summary>A task whose progress is only changed by functions.</summary>
public sealed class TtEmpty : TalentTask;
