namespace Skirmish.Battle;

/// <summary>Follows a path of map cells, with path finding between its nodes.</summary>
public sealed class GridPathMoveAction : NodePathMoveAction<GridPathMoveAction, GridPathInfo>
{
    protected override bool Loop => Info!.Loop;
    protected override int NodeCount => Info!.NodeList.Count;

    protected override Vector2d GetNode(int index) => Info!.NodeList[index].Center;

    /// <summary>Returns the nearest node, or the one after it if the entity has already reached or passed the nearest one.</summary>
    protected override int FindFirstNode(Vector2d pos)
    {
        var index = 0;
        var best = GetNode(0).FastDistance(pos);
        for (var i = 1; i < NodeCount; i++)
        {
            var distance = GetNode(i).FastDistance(pos);
            var isNearer = distance < best;
            var isPast = index == i - 1 && distance < best + GetNode(i).FastDistance(GetNode(i - 1));
            if (isNearer || isPast)
                (index, best) = (i, distance);
        }

        return index < NodeCount - 1 && best / FixedMath.One < RepathDist2 ? index + 1 : index;
    }

    protected override Vector2d OnNextNode(Vector2d reached, Vector2d next)
    {
        RepathTo(next);
        return next;
    }
}
