namespace Skirmish.Battle;

/// <summary>A way over the cells of the map, used up from corner to corner.</summary>
public sealed class CellPath
{
    /// <summary>How near one has to come to a corner, as a raw squared distance: a quarter of a unit.</summary>
    public const long CornerReach = 62_500_000_000;

    private readonly List<ShortVec2> _corners = new(InitialCapacity.Large);

    /// <summary>The next corner last, the destination first.</summary>
    public IReadOnlyList<ShortVec2> Corners => _corners;
    public bool IsEmpty => _corners.Count == 0;

    /// <summary>The middle of the last cell. Only while the way is not used up.</summary>
    public Vector2d Destination => _corners[0].Center;

    public void Plan(Map map, Vector2d from, Vector2d to)
    {
        map.Gpf.FindPath(FixedMathUtility.ToShortVec2(from), FixedMathUtility.ToShortVec2(to), _corners);
        _corners.Reverse();
    }

    public void Clear() => _corners.Clear();

    /// <summary>Drops the corners within reach and answers the next one, or the given end when none is left.</summary>
    public Vector2d Next(Vector2d pos, long reach, Vector2d end)
    {
        while (!IsEmpty)
        {
            var corner = _corners[^1].Center;
            if (corner.FastDistance(pos) > reach)
                return corner;

            _corners.RemoveAt(_corners.Count - 1);
        }

        return end;
    }
}
