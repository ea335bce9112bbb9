namespace Skirmish.Client;

/// <content>A scenario may lead the battle's camera. It gives it back when it stops, however that comes.</content>
public abstract partial class Scenario : ICameraLock
{
    /// <summary>Half of a picture that shows one thing and what is around it.</summary>
    protected static readonly Vector2 CloseUp = new(7);

    /// <summary>Half of a picture of something that is to be seen closely.</summary>
    protected static readonly Vector2 Near = new(5);

    private CameraLockInfo _camerLockInfo;

    CameraLockInfo ICameraLock.CameraLockInfo => _camerLockInfo;
    int ICameraLock.CameraLockPriority => int.MaxValue;

    /// <param name="smoothTime">Seconds in which the camera gets there; 0 jumps.</param>
    /// <param name="halfExt">Half of what must be in the picture; zero leaves it to the camera.</param>
    protected void LookAt(Vector2d pos, float smoothTime, Vector2 halfExt = default)
    {
        _camerLockInfo = new(smoothTime, null, SceneUtility.LogicToScenePos(pos), halfExt);
        GameWorld.Instance.GameCamera.AddLockTarget(this);
    }

    private void ReleaseCamera()
    {
        if (GameWorld.HasInstance)
            GameWorld.Instance.GameCamera.RemoveLockTarget(this);
    }
}
