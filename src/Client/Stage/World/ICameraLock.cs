namespace Skirmish.Client;

/// <summary>Wants the battle's camera to show a place. The highest priority gets its wish.</summary>
public interface ICameraLock
{
    CameraLockInfo CameraLockInfo { get; }
    int CameraLockPriority { get; }
}

/// <param name="SmoothTime">Seconds in which the camera gets there; 0 jumps.</param>
/// <param name="BasePos">What the target rides on: the camera moves along with it at once.</param>
/// <param name="HalfExt">Half of what must be in the picture; zero leaves it to the camera.</param>
public readonly record struct CameraLockInfo(float SmoothTime, Vector3? BasePos, Vector3 TargetPos, Vector2 HalfExt);
