namespace Skirmish.Client;

/// <summary>Names the face that goes with a buff.</summary>
public sealed class BuffEffectExpression : BuffEffect
{
    public ExpressionState Exp;
}
