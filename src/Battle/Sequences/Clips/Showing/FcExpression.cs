namespace Skirmish.Battle;

/// <summary>Names a face for whoever writes sequences. Faces follow from buffs: the clip itself changes none.</summary>
[ResMeta(typeof(FcExpressionMeta))]
public sealed class FcExpression : FunctionClip<FcExpression, FcExpressionMeta>;

public class FcExpressionMeta
{
    public FsParamIndex Target;
    public ExpressionState Exp;
}
