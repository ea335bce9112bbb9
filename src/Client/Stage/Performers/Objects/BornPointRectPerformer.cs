/*
 * Fits a rectangular spawn area to its size in whole cells. Rebuild resizes the frames, sets the
 * depth of the nodes' children, and then lays out five groups of tiles: the centre and four edges.
 * Each group reuses the tiles its container already has, so Rebuild can run again with another
 * size.
 */
namespace Skirmish.Client;

/// <summary>A rectangular spawn area, filled with tiles inside a frame.</summary>
public sealed class BornPointRectPerformer : BornPointPerformer
{
    private const float DepthOfHeight = SceneUtility.SceneScaleY2Z;

    /// <summary>Frames around the area, half a cell inside its edge.</summary>
    public NineSlicedQuad[] Rect;

    /// <summary>Templates of the tiles. They are the first tiles themselves, and the other tiles are copies of random ones.</summary>
    [Optional] public SceneNode[] Center = [];
    [Optional] public SceneNode[] Left = [];
    [Optional] public SceneNode[] Top = [];
    [Optional] public SceneNode[] Right = [];
    [Optional] public SceneNode[] Bottom = [];

    [Optional] public SceneNode? DefaultNode;

    public override void Rebuild(BornPointInfo info, IRandom? random)
    {
        var size = info.Size.ToVector2();
        // Halves round up here: 2.5 becomes 3, where the default rounding would give 2.
        var width = (int)MathF.Round(size.X, MidpointRounding.AwayFromZero);
        var height = (int)MathF.Round(size.Y, MidpointRounding.AwayFromZero);
        foreach (var frame in Rect)
            frame.Resize(new(width - 1, height - 1), autoRebuild: true);
        foreach (var node in (SceneNode?[])[DefaultNode, SelfNode, EnemyNode, LockNode])
            AdjustZ(node);

        // The edges are one cell thick and leave out the corners. An area of 6 x 4 gets 4 x 2
        // centre tiles, 2 on each side, and 4 each at top and bottom.
        GenerateTiles(width - 2, height - 2, random, Center);
        GenerateTiles(1, height - 2, random, Left);
        GenerateTiles(1, height - 2, random, Right);
        GenerateTiles(width - 2, 1, random, Top);
        GenerateTiles(width - 2, 1, random, Bottom);
    }

    /// <summary>Draws nodes that are higher on the screen behind the others.</summary>
    private static void AdjustZ(SceneNode? node)
    {
        foreach (var child in node ? node.Children : [])
            child.LocalPosition = child.LocalPosition with { Z = DepthOfHeight * child.LocalPosition.Y };
    }

    private static void GenerateTiles(int columns, int rows, IRandom? random, SceneNode[] templates)
    {
        if (columns < 1 || rows < 1 || templates.Length == 0)
            return;

        var container = templates[0].Parent!;
        for (var i = 0; i < columns * rows; i++)
        {
            // Existing children are used first, and copies only fill the gap. Without a random
            // source, the templates take turns by index.
            var tile = i < container.Children.Count
                ? container.Children[i]
                : Copy(templates[random?.NextInt(templates.Length) ?? i % templates.Length]);
            // Centres the grid on the container, row by row. With 4 x 2 tiles, index 7 lands at x
            // = 1.5, y = 0.5.
            var y = (1 - rows) / 2f + i / columns;
            tile.LocalPosition = new((1 - columns) / 2f + i % columns, y, DepthOfHeight * y);
            tile.SetActive(true);
        }
        // Surplus tiles are only hidden, so a later, larger size can show them again.
        for (var i = columns * rows; i < container.Children.Count; i++)
            container.Children[i].SetActive(false);

        SceneNode Copy(SceneNode template)
        {
            var copy = template.Copy();
            copy.SetParent(container);
            return copy;
        }
    }
}
