namespace Skirmish.Client;

/// <content>
/// Handles input: dragging on the small map moves the camera, a click on the enlarged map sends a signal for that position to the team.
/// </content>
public sealed partial class UIMiniMap : ICameraLock
{
    private bool _holdsCamera;
    private Vector2 _lockedPoint;

    public int CameraLockPriority => 110;
    public CameraLockInfo CameraLockInfo => new(0, null, new(_lockedPoint, 0), default);

    [Control]
    public void OnPressMap(Pointer pointer)
    {
        if (IsBig || GameStuff.GameContext is not ({ CanDragCamera: true } or { CreateInfo.IsReplay: true }))
            return;

        _holdsCamera = true;
        GameWorld.Instance.GameCamera.AddLockTarget(this);
        if (GameStuff.GameCreateaInfo is { CanCtrl: false })
            GameStuff.LockPlayer = null;
        _lockedPoint = PointAt(pointer);
    }

    [Control]
    public void OnDragMap(Pointer pointer)
    {
        if (_holdsCamera)
            _lockedPoint = PointAt(pointer);
    }

    [Control]
    public void OnReleaseMap(Pointer pointer) => ReleaseCamera();

    [Control]
    public void OnClickMap(Pointer pointer)
    {
        if (!IsBig)
            return;

        if (GameStuff.GameContext?.PlayerMgr.GetTeam(GameStuff.HostCamp) is { PlayerList.Count: > 1 })
        {
            _lockedPoint = PointAt(pointer);
            FrameCommandHelper.SendHostCommand<CommandPosSignal>(
                signal => (signal.X, signal.Y) = ((int)_lockedPoint.X, (int)_lockedPoint.Y));
        }
        SetBigMode(false);
    }

    private Vector2 PointAt(Pointer pointer) =>
        Vector2.Clamp(pointer.PositionOn(EntityItemRoots[0]) / Scale, Vector2.Zero, new(MapConfig.Width, MapConfig.Height));

    private void ReleaseCamera()
    {
        if (!_holdsCamera)
            return;

        _holdsCamera = false;
        GameWorld.Instance.GameCamera.RemoveLockTarget(this);
        GameWorld.Instance.GameCamera.Refresh(immediately: true);
    }
}
