namespace Skirmish.Foundation;

public sealed partial class CollisionManager
{
    /// <summary>
    /// Enumerates the grid cells that a line crosses, from start to end: column by column, and within a column row by row. Outside
    /// the grid, the border cells are used instead.
    /// </summary>
    public struct Rasterizer
    {
        private readonly Vector2d _start;
        private readonly Vector2d _delta;
        private readonly int _gridCntX;
        private readonly int _signX;
        private readonly int _signY;

        // 1 if the line leaves a column through its right edge, 0 for the left edge.
        private readonly int _checkOffsetX;
        private readonly int _endX;
        private readonly int _minY;
        private readonly int _maxY;

        private int _x;
        private int _y;
        private int _nextY;
        private bool _finish;

        public Rasterizer(Vector2d start, Vector2d end, int gridCntX, int gridCntY)
        {
            _start = start;
            _delta = end - start;
            _gridCntX = gridCntX;
            _signX = _delta.x < 0 ? -1 : 1;
            _signY = _delta.y < 0 ? -1 : 1;
            _checkOffsetX = _delta.x >= 0 ? 1 : 0;

            _x = CellAt(start.x, gridCntX);
            _y = CellAt(start.y, gridCntY);
            _endX = CellAt(end.x, gridCntX);
            var endY = CellAt(end.y, gridCntY);
            (_minY, _maxY) = (Math.Min(_y, endY), Math.Max(_y, endY));
            _nextY = _x == _endX ? endY : RowAtExit();
        }

        /// <summary>Returns the index of the next cell, or -1 after the last one.</summary>
        public int GetNext()
        {
            if (_finish)
                return -1;

            var cell = _x + _gridCntX * _y;
            if (_y != _nextY)
            {
                _y += _signY;
            }
            else if (_x == _endX)
            {
                _finish = true;
            }
            else
            {
                _x += _signX;
                _nextY = RowAtExit();
            }

            return cell;
        }

        private static int CellAt(long coordinate, int count) => (int)Math.Clamp(coordinate / GridSize, 0, count - 1);

        private readonly int RowAtExit()
        {
            var edge = (_x + _checkOffsetX) * GridSize;
            var y = _start.y + _delta.y * (edge - _start.x) / _delta.x;
            return (int)Math.Clamp(y / GridSize, _minY, _maxY);
        }
    }
}
