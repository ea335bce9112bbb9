namespace Skirmish.Client;

/// <content>What the camera shows and what the watched camp sees.</content>
public static partial class GameStuff
{
    // None where everybody sees everything.
    private static CampViewField? _lockViewField;

    public static Vector2 CameraPos { get; private set; }

    /// <summary>The circle around <see cref="CameraPos"/> that holds the picture.</summary>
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
        var reach = CameraClipRadius + margin;
        return Vector2.DistanceSquared(new(pos.X, pos.Y), CameraPos) <= reach * reach;
    }

    /// <summary>Seen by the watched camp, and in the picture, as far as either is asked.</summary>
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
