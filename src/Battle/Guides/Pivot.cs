namespace Skirmish.Battle;

/// <summary>The point of an element that is aligned with its node. Ordered from left to right, and from bottom to top.</summary>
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
