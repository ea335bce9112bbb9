namespace Skirmish.Battle;

/// <summary>Keeps a place in the picture of whoever steers the owner of the sequence.</summary>
[ResMeta(typeof(FcLockCameraMeta))]
public sealed class FcLockCamera : VisualClip<FcLockCamera, FcLockCameraMeta>;

public class FcLockCameraMeta
{
    public FsPosParam Pos = new();

    /// <summary>What must be in the picture around the place.</summary>
    public Vector2d LockAreaSize;
    public int Priority = 1;
    public float SmoothTime;

    /// <summary>Without these the picture jumps there, or back.</summary>
    public bool SmoothStart = true;
    public bool SmoothFinish = true;
}
