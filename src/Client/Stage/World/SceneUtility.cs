namespace Skirmish.Client;

/// <summary>
/// Converts positions between the simulation and the scene. The map is seen from the front: the height of an object moves it up on the
/// screen, and its depth is that of the ground below it, so that objects further up are drawn behind.
/// </summary>
public static class SceneUtility
{
    public const float SceneScaleX2Z = 0;
    public const float SceneScaleY2Z = 0.001f;
    public const int PixPerUnit = 64;
    public const int DefaultLayer = Layers.Default, UILayer = Layers.UI, HideLayer = Layers.Hidden;
    public const float BackGroundZOffset = 400, SubGroundZOffset = 300, SurfaceZOffset = 200, GroundZOffset = 100, DefaultZOffset = 0;
    public const float ForeGroundZOffset = 100, ScreenZOffset = 200, Screen2ZOffset = 3000, Guide2ZOffset = 400;
    public const float SortingOrderZOffset = 0.1f;

    public static Vector2 ToVector2(this Vector2d pos) => new(FixedMath.FixToFloat(pos.x), FixedMath.FixToFloat(pos.y));

    public static Vector3 LogicToScenePos(Vector2d pos) => LogicToScenePos(pos.ToVector2(), 0);

    public static Vector3 LogicToScenePos(Vector2 pos) => LogicToScenePos(pos, 0);

    public static Vector3 LogicToScenePos(Vector2d pos, long height) =>
        LogicToScenePos(pos.ToVector2(), FixedMath.FixToFloat(height));

    /// <summary>The Z coordinate is the height.</summary>
    public static Vector3 LogicToScenePos(Vector3d pos) => LogicToScenePos(new Vector2d(pos.x, pos.y), pos.z);

    public static Vector3 LogicToScenePos(Vector3 pos) => LogicToScenePos(new Vector2(pos.X, pos.Y), pos.Z);

    public static Vector3 LogicToScenePos(Vector2 pos, float height) =>
        new(pos.X, pos.Y + height, SceneScaleX2Z * pos.X + SceneScaleY2Z * pos.Y);

    /// <summary>Returns the position on the map, with the height as Z coordinate.</summary>
    public static Vector3 SceneToLogicPos(Vector3 scenePos)
    {
        var y = (scenePos.Z - SceneScaleX2Z * scenePos.X) / SceneScaleY2Z;
        return new(scenePos.X, y, scenePos.Y - y);
    }

    public static float GetZOffset(int layerId, int sortingOrder) => GetZOffset(SortingLayers.NameOf(layerId), sortingOrder);

    public static float GetZOffset(string? sortingLayerName, int sortingOrder) =>
        GetBand(sortingLayerName) - SortingOrderZOffset * sortingOrder;

    public static float GetZOffset(Renderer? renderer) =>
        renderer ? GetZOffset(renderer.SortingLayer, renderer.SortingOrder) : 0;

    public static float GetZOffset(SceneNode node) => GetZOffset(node.Get<Renderer>());

    public static void AddZOffset(SceneNode node) => node.Position += new Vector3(0, 0, GetZOffset(node));

    public static Vector2 PixSnap(Vector2 pos) => PixSnap(pos, PixPerUnit);

    public static Vector3 PixSnap(Vector3 pos) => PixSnap(pos, PixPerUnit);

    public static Vector2 PixSnap(Vector2 pos, float pixPerUnit) =>
        new(MathF.Floor(pos.X * pixPerUnit) / pixPerUnit, MathF.Floor(pos.Y * pixPerUnit) / pixPerUnit);

    public static Vector3 PixSnap(Vector3 pos, float pixPerUnit) => new(PixSnap(new Vector2(pos.X, pos.Y), pixPerUnit), pos.Z);

    private static float GetBand(string? sortingLayerName) => sortingLayerName switch
    {
        "BackGround" => BackGroundZOffset,
        "SubGround" => SubGroundZOffset,
        "Surface" => SurfaceZOffset,
        "Ground" => GroundZOffset,
        "ForeGround" => ForeGroundZOffset,
        "Screen" => ScreenZOffset,
        "Screen2" => Screen2ZOffset,
        "Guide" => Guide2ZOffset,
        _ => DefaultZOffset,
    };
}
