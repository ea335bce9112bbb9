namespace Skirmish.Client;

/// <content>Lets a scenario control the battle's camera. The camera is released when the scenario stops for any reason.</content>
public abstract partial class Scenario : ICameraLock
{
    /// <summary>Half extent of a view that shows an object and its surroundings.</summary>
    protected static readonly Vector2 MediumView = new(7);

    /// <summary>Half extent of a close view.</summary>
    protected static readonly Vector2 CloseView = new(5);

    private CameraLockInfo _camerLockInfo;

    CameraLockInfo ICameraLock.CameraLockInfo => _camerLockInfo;
    int ICameraLock.CameraLockPriority => int.MaxValue;

    /// <param name="smoothTime">Seconds for the camera movement; 0 jumps.</param>
    /// <param name="halfExt">Half extent of the area that must be visible. Zero keeps the default of the camera.</param>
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
