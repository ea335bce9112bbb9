namespace Skirmish.Client;

/// <content>The decorations of the map. Those with a different distance than the ground move with parallax, and some drift.</content>
public sealed partial class GameWorld
{
    private const float DefaultHalfHeight = 5;
    private const float DriftMargin = 5;

    private readonly List<ArtResItem> _artResList = [];
    private SceneNode _dynArtRoot = null!;

    /// <param name="MoveScale">The fraction of the camera's movement that the decoration follows.</param>
    /// <param name="FloatSpeed">Units per second to the right.</param>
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
        var rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(FixedMath.FixToFloat(art.Rot)));
        var node = ResourceManagerExt.LoadAndInstantiate(art.ResPath, parent, pos, new(art.Scale.ToVector2(), 1), rotation);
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

        // Scale with the camera, so that the background does not depend on the zoom.
        var camera = GameCamera.SceneNode.Position.Flat;
        var zoom = GameCamera.CtrlCamera.HalfHeight / DefaultHalfHeight;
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

    /// <summary>Returns decorations that leave the map on one side to the other side.</summary>
    private static float Drift(float x)
    {
        var map = GameStuff.GameContext!.Map.Config;
        var start = -map.ExtL - DriftMargin;
        var length = map.ExtL + map.Width + map.ExtR + 2 * DriftMargin;
        return x - MathF.Floor((x - start) / length) * length;
    }
}
