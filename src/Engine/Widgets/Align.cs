namespace Skirmish.Engine;

/// <summary>The alignment of an object in the available space.</summary>
public enum Align { LeftTop, Top, RightTop, Left, Center, Right, LeftBottom, Bottom, RightBottom }

public static class AlignExtension
{
    extension(Align align)
    {
        /// <summary>The alignment as a point, from (0, 0) for the lower left corner to (1, 1) for the upper right.</summary>
        public Vector2 Point => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
    }
}
