namespace Skirmish.Client;

public enum DragState { None, SceneDrag, AreaDrag }

/// <summary>
/// Moves the camera by dragging. Dead players and spectators drag the scene itself. Living players drag in a small area, and the camera
/// returns to their fighter on release.
/// </summary>
public sealed class UISceneDragItem : UIPlayerCtrlItem, ICameraLock
{
    /// <summary>The drag area for touch input. Hidden if the player uses the mouse.</summary>
    public Rectangle AreaRc;

    /// <summary>Camera movement in cells, per unit of finger movement.</summary>
    public float AreaDragScale = 0.05f;

    private Vector2 _startPos;
    private Vector2 _lockPos;

    public DragState State { get; private set; }

    public int CameraLockPriority => 100;
    public CameraLockInfo CameraLockInfo => new(0, null, new(_lockPos, 0), default);

    private static BattleCamera Camera => GameWorld.Instance.GameCamera;

    /// <summary>The kind of drag that is available now.</summary>
    private DragState AvailableDrag =>
        CtrlEntity is null or { Unit.UnitState: >= UnitState.DieEnd } ? DragState.SceneDrag : DragState.AreaDrag;

    public void SetDragState(DragState state)
    {
        if (state == State)
            return;

        if (State != DragState.None)
        {
            Camera.RemoveLockTarget(this);
            Camera.Refresh(immediately: true);
        }
        State = state;
        if (state == DragState.None)
            return;

        _startPos = _lockPos = Camera.SceneNode.Position.Flat;
        Camera.AddLockTarget(this);
    }

    [Control]
    private void OnSceneStartDrag(Pointer pointer)
    {
        if (AvailableDrag == DragState.SceneDrag)
            SetDragState(DragState.SceneDrag);
    }

    /// <summary>
    /// Moves the scene with the finger. The position is based on the actual camera position, so that the camera does not stick to the
    /// edge of the map.
    /// </summary>
    [Control]
    private void OnSceneDrag(Pointer pointer)
    {
        if (State != DragState.SceneDrag)
            return;

        if (GameStuff.GameCreateaInfo is { CanCtrl: false })
            GameStuff.LockPlayer = null;
        _lockPos = Camera.SceneNode.Position.Flat - pointer.Delta * (2 * Camera.CtrlCamera.HalfHeight / Display.Size.Y);
    }

    [Control]
    private void OnSceneEndDrag(Pointer pointer) => SetDragState(DragState.None);

    [Control]
    private void OnAreaPointerDown(Pointer pointer)
    {
        if (State == DragState.None && AvailableDrag == DragState.AreaDrag)
            SetDragState(DragState.AreaDrag);
    }

    [Control]
    private void OnAreaDrag(Pointer pointer)
    {
        if (State != DragState.AreaDrag)
            return;
        var offset = pointer.PositionOn(AreaRc) - AreaRc.PointAt(pointer.PressPosition, pointer.Camera);
        _lockPos = _startPos + offset * AreaDragScale;
    }

    [Control]
    private void OnAreaPointerUp(Pointer pointer)
    {
        if (State == DragState.AreaDrag)
            SetDragState(DragState.None);
    }

    protected override void OnUninitializePlayer() => SetDragState(DragState.None);

    protected override void OnUninitializeCtrlEntity() => SetDragState(DragState.None);

    protected override void OnLateUpdate()
    {
        // Stop if the player's fighter has died or respawned during the drag.
        if (State != AvailableDrag)
            SetDragState(DragState.None);
        AreaRc.SceneNode.SetActive(
            AvailableDrag == DragState.AreaDrag && !KeysAndMouse.IsInUse && _context is { CanDragCamera: true });
    }
}
