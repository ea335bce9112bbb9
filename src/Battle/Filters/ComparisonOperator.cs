/*
 * Comparisons that filters pass to GameCommon.Check; an unset field means Less.
 */
namespace Skirmish.Battle;

public enum ComparisonOperator
{
    Less,
    LessEqual,
    Equal,
    GreaterEqual,
    Greater,
}
