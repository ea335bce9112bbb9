namespace Skirmish.Battle;

/// <summary>The settings of one kind of condition.</summary>
[TypeRegister(typeof(ConditionMeta), ignoreThisType: true)]
public abstract class ConditionMeta;
