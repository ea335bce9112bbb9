/*
 * Removes the camera lock that this guide has set, if any.
 */
namespace Skirmish.Client;

public sealed class GcCameraUnlock : GuideAction<GcCameraUnlockMeta>
{
    protected override void Act() => Guide.RemoveCameraLock();
}
