namespace Skirmish.Battle;

/// <summary>Follows a path of points in straight lines, without path finding.</summary>
public sealed class PathMoveAction : NodePathMoveAction<PathMoveAction, PathInfo>
{
    protected override bool Loop => Info!.Loop;
    protected override int NodeCount => Info!.NodeList.Count;

    protected override Vector2d GetNode(int index) => Info!.NodeList[index];

    /// <summary>Searches backwards from the end, and stops at the first node within reach.</summary>
    protected override int FindFirstNode(Vector2d pos)
    {
        var index = NodeCount - 1;
        var best = GetNode(index).SqrDistance(pos);
        var previous = best;
        for (var i = index - 1; i >= 0; i--)
        {
            var distance = GetNode(i).SqrDistance(pos);
            if (distance <= RepathDist2)
                break;

            if (distance < best && previous > GetNode(i).SqrDistance(GetNode(i + 1)))
                (index, best) = (i, distance);

            previous = distance;
        }

        return index;
    }
}
