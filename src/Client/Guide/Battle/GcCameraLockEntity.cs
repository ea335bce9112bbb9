/*
 * Locks the camera onto the middle of the box around some entities, computed anew at each query so
 * that the view follows them.
 */
namespace Skirmish.Client;

public sealed class GcCameraLockEntity : GuideAction<GcCameraLockEntityMeta>
{
    // A smoothing time so long that the camera does not move.
    private const float InfiniteSmoothTime = 10000;

    protected override void Act()
    {
        var meta = Meta;
        Guide.AddCameraLock(new GuideCameraLock(() => GetLockInfo(meta)));
    }

    private static CameraLockInfo GetLockInfo(GcCameraLockEntityMeta meta)
    {
        var positions = meta.MapEntIds.SelectMany(GuideTarget.Entities).Select(static entity => entity.Transform2D.Pos).ToList();
        // Aggregate would throw on an empty list, so the camera is held still instead.
        if (positions.Count == 0)
            return new(InfiniteSmoothTime, null, default, default);
        var (min, max) = (positions.Aggregate(Vector2d.Min), positions.Aggregate(Vector2d.Max));
        // Entities at (0, 0) and (10, 4) give the middle (5, 2) and the half size (5, 2).
        return new(meta.SmoothTime, null, SceneUtility.LogicToScenePos((min + max) / 2), (max - min).ToVector2() / 2);
    }
}
