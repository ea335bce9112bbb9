namespace Skirmish.Engine;

/// <summary>Where something lies in the room it has.</summary>
public enum Align { LeftTop, Top, RightTop, Left, Center, Right, LeftBottom, Bottom, RightBottom }

public static class AlignExtension
{
    extension(Align align)
    {
        /// <summary>The same as a point: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
        public Vector2 Point => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
    }
}
