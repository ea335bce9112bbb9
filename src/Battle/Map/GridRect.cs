namespace Skirmish.Battle;

/// <summary>The cells between two corners, column by column. The end coordinates are exclusive.</summary>
public readonly struct GridRect(Map map, int startX, int startY, int endX, int endY)
{
    private readonly Map _map = map;
    private readonly int _startX = startX;
    private readonly int _startY = startY;
    private readonly int _endX = endX;
    private readonly int _endY = endY;

    public Enumerator GetEnumerator() => new(this);

    public struct Enumerator(GridRect rect)
    {
        private int _x = rect._startX;
        private int _y = rect._startY - 1;

        public readonly MapGrid Current => rect._map.GetGrid(_x, _y);

        public bool MoveNext()
        {
            if (++_y >= rect._endY)
            {
                _y = rect._startY;
                _x++;
            }

            return _x < rect._endX && _y < rect._endY;
        }
    }
}
