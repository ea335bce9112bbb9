namespace Skirmish.Client;

public sealed class GcCameraLockEntity : GuideAction<GcCameraLockEntityMeta>
{
    // A smoothing time so long that the camera does not move.
    private const float Never = 10000;

    protected override void Act()
    {
        var meta = Meta;
        Guide.AddCameraLock(new GuideCameraLock(() => Frame(meta)));
    }

    private static CameraLockInfo Frame(GcCameraLockEntityMeta meta)
    {
        var places = meta.MapEntIds.SelectMany(GuideTarget.Entities).Select(static entity => entity.Transform2D.Pos).ToList();
        if (places.Count == 0)
            return new(Never, null, default, default);
        var (min, max) = (places.Aggregate(Vector2d.Min), places.Aggregate(Vector2d.Max));
        return new(meta.SmoothTime, null, SceneUtility.LogicToScenePos((min + max) / 2), (max - min).ToVector2() / 2);
    }
}
