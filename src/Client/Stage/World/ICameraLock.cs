namespace Skirmish.Client;

/// <summary>A target for the battle's camera. The one with the highest priority is used.</summary>
public interface ICameraLock
{
    CameraLockInfo CameraLockInfo { get; }
    int CameraLockPriority { get; }
}

/// <param name="SmoothTime">Seconds for the camera movement; 0 jumps.</param>
/// <param name="BasePos">The position of an object that carries the target. The camera follows its movement without smoothing.</param>
/// <param name="HalfExt">Half extent of the area that must be visible. Zero uses the default of the camera.</param>
public readonly record struct CameraLockInfo(float SmoothTime, Vector3? BasePos, Vector3 TargetPos, Vector2 HalfExt);
