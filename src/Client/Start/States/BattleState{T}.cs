namespace Skirmish.Client;

/// <summary>A phase of a battle: loading, introduction, fight, end.</summary>
[BattleState]
public abstract class BattleState<T> : SingletonFsmState<T> where T : BattleState<T>, new();

public sealed class BattleStateAttribute : TypeRegisterAttribute;
