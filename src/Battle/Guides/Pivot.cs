namespace Skirmish.Battle;

/// <summary>The point of a shape that lies at its node: three from left to right, row after row from below.</summary>
public enum Pivot
{
    LeftBottom,
    Bottom,
    RightBottom,
    Left,
    Center,
    Right,
    LeftTop,
    Top,
    RightTop,
}
