namespace Skirmish.Battle;

/// <summary>A path of map cells. Corners are removed as they are reached.</summary>
public sealed class CellPath
{
    /// <summary>Default distance at which a corner counts as reached: 0.25 units, as a raw squared distance.</summary>
    public const long CornerReach = 62_500_000_000;

    private readonly List<ShortVec2> _corners = new(InitialCapacity.Large);

    /// <summary>The remaining corners in reverse order: the destination first, the next corner last.</summary>
    public IReadOnlyList<ShortVec2> Corners => _corners;
    public bool IsEmpty => _corners.Count == 0;

    /// <summary>The centre of the last cell. Throws if the path is empty.</summary>
    public Vector2d Destination => _corners[0].Center;

    public void Plan(Map map, Vector2d from, Vector2d to)
    {
        map.Gpf.FindPath(FixedMathUtility.ToShortVec2(from), FixedMathUtility.ToShortVec2(to), _corners);
        _corners.Reverse();
    }

    public void Clear() => _corners.Clear();

    /// <summary>Removes the corners that are close enough, and returns the next one, or <paramref name="end"/> if none is left.</summary>
    public Vector2d Next(Vector2d pos, long maxSqrDistance, Vector2d end)
    {
        while (!IsEmpty)
        {
            var corner = _corners[^1].Center;
            if (corner.FastDistance(pos) > maxSqrDistance)
                return corner;

            _corners.RemoveAt(_corners.Count - 1);
        }

        return end;
    }
}
