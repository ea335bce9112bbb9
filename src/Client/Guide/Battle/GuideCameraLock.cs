namespace Skirmish.Client;

/// <summary>A camera position set by a guide. Has the highest priority.</summary>
public sealed class GuideCameraLock(Func<CameraLockInfo> getInfo) : ICameraLock
{
    public CameraLockInfo CameraLockInfo => getInfo();
    public int CameraLockPriority => int.MaxValue;
}
