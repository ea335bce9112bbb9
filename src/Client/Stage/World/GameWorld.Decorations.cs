namespace Skirmish.Client;

/// <content>
/// What decorates the map. What lies nearer or farther than the ground moves with the camera, and some of it drifts.
/// </content>
public sealed partial class GameWorld
{
    private const float UsualHalfHeight = 5;
    private const float DriftMargin = 5;

    private readonly List<ArtResItem> _artResList = [];
    private SceneNode _dynArtRoot = null!;

    /// <param name="MoveScale">The share of the camera's way that it goes along.</param>
    /// <param name="FloatSpeed">Units a second to the right.</param>
    private readonly record struct ArtResItem(SceneNode Trans, float ZOffset, float MoveScale, float FloatSpeed, Vector2 BasePos);

    private void CreateMapRes(MapConfig map)
    {
        CreateMapSurface(map);
        foreach (var art in map.ArtRes)
            AddDecoration(art);
        UpdateArtRes();
        GameStuff.SpriteMeshMgr!.Refresh();
    }

    private void AddDecoration(ArtResConfig art)
    {
        var pos = SceneUtility.LogicToScenePos(art.Pos);
        var parent = art.Dist == FixedMath.One ? GetAreaRoot(pos.Flat) : _dynArtRoot;
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(FixedMath.FixToFloat(art.Rot)));
        var node = ResourceManagerExt.LoadAndInstantiate(art.ResPath, parent, pos, new(art.Scale.ToVector2(), 1), turn);
        if (!node)
            return;

        var renderer = node.GetBelow<SpriteRenderer>(inactive: true);
        if (renderer)
            renderer.Color = art.Color;
        var depth = SceneUtility.GetZOffset(renderer);
        node.LocalPosition += new Vector3(0, 0, depth);
        if (art.VelX == 0 && art.Dist == FixedMath.One)
            return;

        var dist = FixedMath.FixToFloat(art.Dist);
        _artResList.Add(new(node, depth + dist - 1, (dist - 1) / dist, FixedMath.FixToFloat(art.VelX), art.Pos.ToVector2()));
    }

    private void UpdateArtRes()
    {
        if (_artResList.Count == 0)
            return;

        // Whatever the camera's zoom, it shows the same part of the sky.
        var camera = GameCamera.SceneNode.Position.Flat;
        var zoom = GameCamera.CtrlCamera.HalfHeight / UsualHalfHeight;
        _dynArtRoot.LocalScale = new(zoom, zoom, 1);
        _dynArtRoot.LocalPosition = new(camera * (1 - zoom), 0);
        foreach (var item in _artResList)
        {
            var pos = item.BasePos + camera * item.MoveScale;
            if (item.FloatSpeed != 0)
                pos.X = Drift(pos.X + item.FloatSpeed * GameStuff.LogicTotalTime);
            item.Trans.LocalPosition = SceneUtility.LogicToScenePos(pos) + new Vector3(0, 0, item.ZOffset);
        }
    }

    /// <summary>What leaves the map on one side comes back on the other.</summary>
    private static float Drift(float x)
    {
        var map = GameStuff.GameContext!.Map.Config;
        var start = -map.ExtL - DriftMargin;
        var length = map.ExtL + map.Width + map.ExtR + 2 * DriftMargin;
        return x - MathF.Floor((x - start) / length) * length;
    }
}
