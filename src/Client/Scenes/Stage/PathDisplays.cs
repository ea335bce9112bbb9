/*
 * Draws one list of corners in three ways. Arrange builds two tracks and a row of markers through
 * Refresh, which turns the corners into a temporary linked path. ShowOnce runs on a timer and
 * passes the corners as plain points instead.
 */
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>Paths on the map: the track of a cart, direction markers, and arrows that appear once.</summary>
public sealed class PathDisplays : BattlePage
{
    private static readonly (int X, int Y)[] Corners = [(9, 12), (12, 12), (12, 9), (17, 9), (17, 11), (20, 11)];

    protected override void Arrange()
    {
        for (uint camp = 1; camp <= 2; camp++)
        {
            var road = ResourceManagerExt.LoadAndInstantiate("AbRes/Effects/escort_track", SceneNode)!;
            road.Get<CampColorizer>()!.CampId = camp;
            // Gives offset 1 for camp 1 and -4 for camp 2. Without the cast the sum would be
            // unsigned and wrap.
            Refresh(road.Get<GridPathMesh>()!.Refresh, 1 - 5 * ((int)camp - 1));
        }

        var marks = GridPathIndicator.Create(GameConfig.Instance.GuidePathIndicatorRes, SceneNode, usePool: false)!;
        Refresh(marks.Refresh, -2);
        Delay(ShowOnce, 0.1f, 1.2f);
    }

    private static void Refresh(Action<GridPath?> refresh, int offset)
    {
        GridPath? path = null;
        // AddFirst prepends, so walking backwards leaves the path in the order of Corners.
        foreach (var (x, y) in Corners.Reverse())
            GridPath.AddFirst(ref path, x, y + offset);
        refresh(path);
        // The nodes are recycled here, so the callback must be done with the path when it returns.
        path!.UnlinkAndRecycleList();
    }

    private void ShowOnce()
    {
        var arrows = GridPathIndicator2.Create("AbRes/Effects/path_arrow", SceneNode, usePool: true)!;
        arrows.Show([.. Corners.Select(corner => new Vector3(corner.X + 0.5f, corner.Y + 2.7f, 0))]);
    }
}
