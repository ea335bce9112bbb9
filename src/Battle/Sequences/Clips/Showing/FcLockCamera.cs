namespace Skirmish.Battle;

/// <summary>Keeps a position on the screen, for the player who controls the owner of the sequence.</summary>
[ResMeta(typeof(FcLockCameraMeta))]
public sealed class FcLockCamera : VisualClip<FcLockCamera, FcLockCameraMeta>;

public class FcLockCameraMeta
{
    public FsPosParam Pos = new();

    /// <summary>The size of the area around the position that must be visible.</summary>
    public Vector2d LockAreaSize;
    public int Priority = 1;
    public float SmoothTime;

    /// <summary>If false, the camera jumps instead of moving smoothly.</summary>
    public bool SmoothStart = true;
    public bool SmoothFinish = true;
}
