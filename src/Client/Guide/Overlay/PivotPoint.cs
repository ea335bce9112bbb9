namespace Skirmish.Client;

public static class PivotPoint
{
    extension(Pivot pivot)
    {
        /// <summary>From (0, 0), the lower left corner of a rectangle, to (1, 1).</summary>
        public Vector2 Point => new Vector2((int)pivot % 3, (int)pivot / 3) / 2;
    }

    extension(Rectangle box)
    {
        /// <summary>Holds one of its own points at a point of what it lies in.</summary>
        public void Pin(Vector2 anchor, Vector2 pivot, Vector2 offset)
        {
            box.AnchorAt(anchor);
            box.Pivot = pivot;
            box.AnchoredPosition = offset;
        }
    }
}
