/*
 * Values are implicit, from Plus as 0 to Store as 9, so inserting a member renumbers those after
 * it.
 */
namespace Skirmish.Battle;

public enum ComputeOperator
{
    Plus,
    Minus,
    Multiply,
    Divide,
    Max,
    Min,
    MultiplyInt,
    DivideInt,
    Abs,
    Store,
}
