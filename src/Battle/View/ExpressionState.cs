namespace Skirmish.Battle;

/// <summary>The facial expression of a character.</summary>
public enum ExpressionState
{
    Invalid = -1,
    Normal,
    Happy,
    Dead,
}
