namespace Skirmish.Client;

/// <summary>Where a guide wants the camera to look, over all others.</summary>
public sealed class GuideCameraLock(Func<CameraLockInfo> place) : ICameraLock
{
    public CameraLockInfo CameraLockInfo => place();
    public int CameraLockPriority => int.MaxValue;
}
