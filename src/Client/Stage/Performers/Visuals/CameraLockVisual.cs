/*
 * Registers a camera lock on construction and holds it until Release. Create is the only way to
 * get an instance, and Changed has nothing to do because the lock's target is computed anew on
 * each read.
 */
namespace Skirmish.Client;

/// <summary>Moves the camera to the position that a clip of a sequence defines.</summary>
public sealed class CameraLockVisual : IVisual, ICameraLock
{
    private readonly FcLockCamera _clip;
    private readonly BattleCamera _camera;

    private CameraLockVisual(FcLockCamera clip, BattleCamera camera)
    {
        (_clip, _camera) = (clip, camera);
        camera.AddLockTarget(this);
        // Comes after the lock is added, so that the immediate refresh can already use it.
        if (!clip.Meta.SmoothStart)
            camera.Refresh(immediately: true);
    }

    public int CameraLockPriority => _clip.Meta.Priority;
    public CameraLockInfo CameraLockInfo => new(_clip.Meta.SmoothTime, null, TargetPos, _clip.Meta.LockAreaSize.ToVector2() / 2);

    private Vector3 TargetPos
    {
        get
        {
            var (pos, param) = (_clip.Meta.Pos, _clip.Sequnece.Param);
            // Prefers the displayed position of the entity, with the clip's position as an offset;
            // without a performer, the logical position is converted instead.
            return pos.GetEntity(param)?.Performer is { } performer
                ? performer.Pos + SceneUtility.LogicToScenePos(pos.Pos)
                : SceneUtility.LogicToScenePos(pos.GetPos(param));
        }
    }

    /// <summary>Returns null unless the local player controls the owner of the sequence.</summary>
    public static CameraLockVisual? Create(FcLockCamera clip)
    {
        var (camera, host) = (BattleCamera.Instance, GameStuff.HostEntity);
        return camera && host != null && host == clip.Sequnece.Param.GetEntity(0) ? new(clip, camera) : null;
    }

    public void Changed()
    {
    }

    public void Release()
    {
        // Must precede the refresh, which would otherwise still see this lock.
        _camera.RemoveLockTarget(this);
        if (!_clip.Meta.SmoothFinish)
            _camera.Refresh(immediately: true);
    }
}
