namespace Skirmish.Client;

public static class PivotPoint
{
    extension(Pivot pivot)
    {
        /// <summary>The pivot as coordinates, from (0, 0) for the lower left corner to (1, 1).</summary>
        public Vector2 Point => new Vector2((int)pivot % 3, (int)pivot / 3) / 2;
    }

    extension(Rectangle box)
    {
        /// <summary>Sets anchor, pivot and position.</summary>
        public void Pin(Vector2 anchor, Vector2 pivot, Vector2 offset)
        {
            box.AnchorAt(anchor);
            box.Pivot = pivot;
            box.AnchoredPosition = offset;
        }
    }
}
