namespace Skirmish.Battle;

public enum VecComputeOperator
{
    Plus,
    Minus,
    Multiply,
    Divide,
    Normalize,
    Rotate,
    Lerp,
    Store,
}
