namespace Skirmish.Client;

/// <summary>The facial expression that belongs to a buff.</summary>
public sealed class BuffEffectExpression : BuffEffect
{
    public ExpressionState Exp;
}
