namespace Skirmish.Battle;

/// <content>Follows the wall of an obstacle to find a way around it.</content>
public partial class DetourGridPathFinder
{
    private const int FullTurn = 4;
    private const int MaxShortcut = 32;

    // The corners of the last detour. Only right turns go around a corner of the obstacle, where a shortcut may exist.
    private readonly List<(ShortVec2 Pos, bool IsRightTurn)> _corners = new(InitialCapacity.Large);

    /// <summary>Appends the path to the cell nearest to the end. Returns false if no way around the obstacle leads to the end.</summary>
    private bool Detour(int startX, int startY, int destDirX, int destDirY)
    {
        _corners.Clear();
        var walk = new Walk { X = startX, Y = startY, DirX = -destDirY, DirY = destDirX };
        var best = (Distance: int.MaxValue, Walk: walk, Corner: -1);
        var crossings = 0;
        var maxSteps = 4 * _countX * _countY;
        do
        {
            if (walk.Steps > maxSteps || _corners.Count > maxSteps)
                return false;

            if (walk.DirX == 0 && walk.Y == _end.y && 2 * (_end.x - walk.X) < walk.DirY)
                crossings++;

            FollowWall(ref walk);
            var distance = Math.Abs(_end.x - walk.X) + Math.Abs(_end.y - walk.Y);
            if (distance < best.Distance)
                best = (distance, walk, _corners.Count - 1);
        }
        while (walk.X != startX || walk.Y != startY || Math.Abs(walk.Turns) != FullTurn);

        // An odd number of crossings means that the end is inside the outline that was followed.
        if (walk.Turns == FullTurn == (crossings % 2 == 1))
            return false;

        if (2 * best.Walk.Steps < walk.Steps)
            AppendCorners(0, best.Corner, 1);
        else
            AppendCorners(_corners.Count - 1, best.Corner + 1, -1);

        _pathList.Add(new ShortVec2((short)best.Walk.X, (short)best.Walk.Y));
        return true;
    }

    /// <summary>Turns left in front of a wall, right around its corner, and otherwise moves straight ahead.</summary>
    private void FollowWall(ref Walk walk)
    {
        var (dirX, dirY) = (walk.DirX, walk.DirY);
        var (aheadX, aheadY) = (walk.X + dirX, walk.Y + dirY);
        if (!CanPath(aheadX, aheadY, dirX, dirY))
        {
            _corners.Add((new ShortVec2((short)walk.X, (short)walk.Y), false));
            (walk.DirX, walk.DirY) = (-dirY, dirX);
            walk.Turns--;
        }
        else if (CanPath(aheadX + dirY, aheadY - dirX, dirX, dirY))
        {
            _corners.Add((new ShortVec2((short)aheadX, (short)aheadY), true));
            (walk.X, walk.Y) = (aheadX + dirY, aheadY - dirX);
            (walk.DirX, walk.DirY) = (dirY, -dirX);
            walk.Steps += 2;
            walk.Turns++;
        }
        else
        {
            (walk.X, walk.Y) = (aheadX, aheadY);
            walk.Steps++;
        }
    }

    private void AppendCorners(int first, int last, int step)
    {
        var (prevX, prevY) = ((int)_start.x, (int)_start.y);
        for (var i = first; (last - i) * step >= 0; i += step)
        {
            var (pos, isRightTurn) = _corners[i];
            _pathList.Add(pos);
            var (dirX, dirY) = (pos.x - prevX, pos.y - prevY);
            (prevX, prevY) = (pos.x, pos.y);
            if (!isRightTurn || FindShortcut(i, last, step, dirX, dirY) is not { } next)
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
            var (pos, isRightTurn) = _corners[i];
            if (isRightTurn && dirX * (pos.x - start.x) + dirY * (pos.y - start.y) > 0 && RayCastTest(start.x, start.y, pos.x, pos.y))
                return i;
        }

        return null;
    }

    private struct Walk
    {
        public int X, Y, DirX, DirY, Steps;

        /// <summary>Number of quarter turns to the right minus those to the left.</summary>
        public int Turns;
    }
}
