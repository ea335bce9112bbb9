namespace Skirmish.Battle;

/// <summary>The face that a character makes.</summary>
public enum ExpressionState
{
    Invalid = -1,
    Normal,
    Happy,
    Dead,
}
