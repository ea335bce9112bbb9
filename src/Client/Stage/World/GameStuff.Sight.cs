namespace Skirmish.Client;

/// <content>Checks what the camera and the followed player's side can see.</content>
public static partial class GameStuff
{
    // Null if everything is visible.
    private static CampViewField? _lockViewField;

    public static Vector2 CameraPos { get; private set; }

    /// <summary>The radius of a circle around <see cref="CameraPos"/> that contains the whole screen.</summary>
    public static float CameraClipRadius { get; private set; } = 1000;
    public static Vector2 CameraClipMin { get; private set; } = new(-1000);
    public static Vector2 CameraClipMax { get; private set; } = new(1000);

    public static void SetCamera(Vector2 pos, Vector2 halfExt)
    {
        CameraPos = pos;
        CameraClipRadius = halfExt.Length() + 2;
        CameraClipMin = pos - halfExt;
        CameraClipMax = pos + halfExt;
    }

    public static bool CheckPosVisable(Vector2d pos) =>
        _lockViewField?.Check(FixedMath.FixToInt(pos.x), FixedMath.FixToInt(pos.y)) != false;

    public static bool CheckPosVisable(Vector2 pos) =>
        _lockViewField?.Check((int)MathF.Floor(pos.X), (int)MathF.Floor(pos.Y)) != false;

    public static bool CheckInCamera(Vector3 pos, float margin = 0)
    {
        var radius = CameraClipRadius + margin;
        return Vector2.DistanceSquared(new(pos.X, pos.Y), CameraPos) <= radius * radius;
    }

    /// <summary>Checks whether the position is visible to the followed player's side and on the screen, as far as requested.</summary>
    public static bool CheckNeedShow(Vector2 pos, bool checkView, bool checkInCamera, float margin = 0) =>
        (!checkView || CheckPosVisable(pos)) && (!checkInCamera || CheckInCamera(new(pos, 0), margin));

    private static void ResetSight()
    {
        _lockViewField = null;
        CameraClipRadius = 1000;
        CameraClipMin = new(-1000);
        CameraClipMax = new(1000);
    }
}
