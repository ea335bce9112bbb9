namespace Skirmish.Client;

/// <summary>Documents the intended facial expression. To change the face, use <see cref="BemSetAttachment"/>.</summary>
public sealed class BuffEffectExpression : BuffEffect
{
    public ExpressionState Exp;
}
