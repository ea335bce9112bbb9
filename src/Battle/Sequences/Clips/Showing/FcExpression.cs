namespace Skirmish.Battle;

/// <summary>Has no effect. Documents the intended facial expression for authors: expressions are controlled by buffs.</summary>
[ResMeta(typeof(FcExpressionMeta))]
public sealed class FcExpression : FunctionClip<FcExpression, FcExpressionMeta>;

public class FcExpressionMeta
{
    public FsParamIndex Target;
    public ExpressionState Exp;
}
