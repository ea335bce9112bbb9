namespace Skirmish.Client;

/// <summary>A camera position set by a guide. Has the highest priority.</summary>
public sealed class GuideCameraLock(Func<CameraLockInfo> place) : ICameraLock
{
    public CameraLockInfo CameraLockInfo => place();
    public int CameraLockPriority => int.MaxValue;
}
