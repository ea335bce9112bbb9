namespace Skirmish.Client;

/// <summary>A stretch of a battle: loading, the way in, the fight, the end.</summary>
[BattleState]
public abstract class BattleState<T> : SingletonFsmState<T> where T : BattleState<T>, new();

public sealed class BattleStateAttribute : TypeRegisterAttribute;
