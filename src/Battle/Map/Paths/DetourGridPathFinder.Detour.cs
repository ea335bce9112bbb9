namespace Skirmish.Battle;

/// <content>Around an obstacle with one hand on its wall.</content>
public partial class DetourGridPathFinder
{
    private const int FullTurn = 4;
    private const int MaxShortcut = 32;

    // The corners of the last trace; those made by a right turn stand free and may be cut short.
    private readonly List<(ShortVec2 Pos, bool IsRaised)> _corners = [];

    /// <summary>Appends the way to the cell nearest to the end; false when no way round leads there.</summary>
    private bool Detour(int startX, int startY, int destDirX, int destDirY)
    {
        _corners.Clear();
        var (x, y) = (startX, startY);
        var (fx, fy) = (-destDirY, destDirX);
        var (turns, crossings, steps) = (0, 0, 0);
        var best = (Distance: int.MaxValue, X: x, Y: y, Steps: 0, Corner: -1);
        var maxSteps = 4 * _countX * _countY;
        do
        {
            if (steps > maxSteps || _corners.Count > maxSteps)
                return false;

            if (fx == 0 && y == _end.y && 2 * (_end.x - x) < fy)
                crossings++;

            var (aheadX, aheadY) = (x + fx, y + fy);
            if (!CanPath(aheadX, aheadY, fx, fy))
            {
                _corners.Add((new ShortVec2((short)x, (short)y), false));
                (fx, fy) = (-fy, fx);
                turns--;
            }
            else if (CanPath(aheadX + fy, aheadY - fx, fx, fy))
            {
                _corners.Add((new ShortVec2((short)aheadX, (short)aheadY), true));
                (x, y) = (aheadX + fy, aheadY - fx);
                (fx, fy) = (fy, -fx);
                steps += 2;
                turns++;
            }
            else
            {
                (x, y) = (aheadX, aheadY);
                steps++;
            }

            var distance = Math.Abs(_end.x - x) + Math.Abs(_end.y - y);
            if (distance < best.Distance)
                best = (distance, x, y, steps, _corners.Count - 1);
        }
        while (x != startX || y != startY || Math.Abs(turns) != FullTurn);

        // An odd number of crossings means that the end lies inside what was walked around.
        if (turns == FullTurn == (crossings % 2 == 1))
            return false;

        if (2 * best.Steps < steps)
            AppendCorners(0, best.Corner, 1);
        else
            AppendCorners(_corners.Count - 1, best.Corner + 1, -1);

        _pathList.Add(new ShortVec2((short)best.X, (short)best.Y));
        return true;
    }

    private void AppendCorners(int first, int last, int step)
    {
        var (prevX, prevY) = ((int)_start.x, (int)_start.y);
        for (var i = first; (last - i) * step >= 0; i += step)
        {
            var (pos, isRaised) = _corners[i];
            _pathList.Add(pos);
            var (dirX, dirY) = (pos.x - prevX, pos.y - prevY);
            (prevX, prevY) = (pos.x, pos.y);
            if (!isRaised || FindShortcut(i, last, step, dirX, dirY) is not { } next)
                continue;

            i = next - step;
            (prevX, prevY) = (_corners[i].Pos.x, _corners[i].Pos.y);
        }
    }

    private int? FindShortcut(int from, int last, int step, int dirX, int dirY)
    {
        var (start, _) = _corners[from];
        for (var i = from + step * Math.Min(MaxShortcut, (last - from) * step); i != from; i -= step)
        {
            var (pos, isRaised) = _corners[i];
            if (isRaised && dirX * (pos.x - start.x) + dirY * (pos.y - start.y) > 0 && RayCastTest(start.x, start.y, pos.x, pos.y))
                return i;
        }

        return null;
    }
}
