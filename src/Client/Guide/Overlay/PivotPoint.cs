namespace Skirmish.Client;

public static class PivotPoint
{
    extension(Pivot pivot)
    {
        /// <summary>From (0, 0), the lower left corner of a rectangle, to (1, 1).</summary>
        public Vector2 Point => new Vector2((int)pivot % 3, (int)pivot / 3) / 2;
    }
}
