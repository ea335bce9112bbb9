/*
 * Locks the camera on a fixed point, with half the configured size as its extent.
 */
namespace Skirmish.Client;

public sealed class GcCameraLockPos : GuideAction<GcCameraLockPosMeta>
{
    protected override void Act()
    {
        var info = new CameraLockInfo(Meta.SmoothTime, null, new(Meta.Pos, 0), Meta.Size / 2);
        Guide.AddCameraLock(new GuideCameraLock(() => info));
    }
}
