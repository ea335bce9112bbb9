namespace Skirmish.Client;

/// <summary>The camera of a battle. Follows the target with the highest priority, and stays within the map.</summary>
public sealed partial class BattleCamera : Component, IPresentationUpdator
{
    private const float Margin = 0.5f;
    private const float MaxSpeed = 50;

    public Camera CtrlCamera;
    public float ViewSize = 10;
    public Vector3 Rotation;
    public float Distance = 100;
    public bool PixelSnap;

    private readonly List<ICameraLock> _lockTargetTable = [];
    private ICameraLock? _tempLockTarget;
    private float _tempLockTime;
    private ICameraLock? _curLock;
    private Vector3? _curLockBasePos;
    private Vector3 _realPos;
    private Vector2 _vel;
    private float _zoomSpeed;

    public static BattleCamera? Instance { get; private set; }

    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    /// <summary>Half extent of the visible area.</summary>
    public Vector2 CurHalfExt { get; private set; }

    /// <summary>Used for targets that do not define an extent.</summary>
    public Vector2 DefaultHalfExt { get; set; }

    /// <summary>Limits the visible area, not only the camera's position.</summary>
    public Rect? LimitRect { get; set; }
    public Rect BoundRect { get; set; }

    /// <summary>Half extent of the largest view that fits into <see cref="BoundRect"/>.</summary>
    public Vector2 MaxHalfExt => Fit(new Vector2(Aspect, 1) * BoundRect.height, BoundRect.Size / 2);

    private static float Aspect => Display.Size.Y > 0 ? Display.Size.X / Display.Size.Y : 1;

    public void AddLockTarget(ICameraLock lockTarget)
    {
        if (!_lockTargetTable.Contains(lockTarget))
            _lockTargetTable.Add(lockTarget);
    }

    public void RemoveLockTarget(ICameraLock lockTarget) => _lockTargetTable.Remove(lockTarget);

    /// <summary>
    /// Follows the target for some seconds, unless another one has a higher priority. Replaces the previous temporary target.
    /// </summary>
    public void AddTempLockTarget(ICameraLock lockTarget, float time) => (_tempLockTarget, _tempLockTime) = (lockTarget, time);

    /// <summary>True if the whole area is visible.</summary>
    public bool CheckVisable(Vector2 pos, Vector2 halfExt)
    {
        var distance = Vector2.Abs(SceneNode.LocalPosition.Flat - pos) + halfExt;
        return distance.X < CurHalfExt.X && distance.Y < CurHalfExt.Y;
    }

    public Vector3 AdjustPos(Vector3 pos) =>
        PixelSnap ? SceneUtility.PixSnap(pos, Display.Size.Y / (2 * CtrlCamera.HalfHeight)) : pos;

    /// <summary>Sets the zoom for the map before loading, because some resources are prepared for that size.</summary>
    public void ShowMap(MapConfig map)
    {
        BoundRect = Rectangles.Between(new(-map.ExtL, -map.ExtB), new(map.Width + map.ExtR, map.Height + map.ExtT));
        ViewSize = Math.Max(ViewSize, 2 * FixedMath.FixToFloat(map.CameraRadius));
        DefaultHalfExt = new(ViewSize / 2);
        Zoom(DefaultHalfExt, smoothTime: 0);
    }

    public void UpdatePresentation()
    {
        Refresh(false);
        UpdateShake();
    }

    public void Refresh(bool immediately)
    {
        CtrlCamera.SceneNode.LocalRotation = Quaternion.CreateFromYawPitchRoll(
            float.DegreesToRadians(Rotation.Y), float.DegreesToRadians(Rotation.X), float.DegreesToRadians(Rotation.Z));
        if (ChooseLock() is { } target)
            Follow(target, immediately);

        CurHalfExt = new Vector2(Aspect, 1) * CtrlCamera.HalfHeight;
        SceneNode.LocalPosition = AdjustPos(_realPos);
    }

    private void Follow(ICameraLock target, bool immediately)
    {
        var info = target.CameraLockInfo;
        if (target != _curLock)
            _curLockBasePos = info.BasePos;
        _curLock = target;

        var smoothTime = immediately ? 0 : info.SmoothTime;
        var view = Zoom(info.HalfExt == default ? DefaultHalfExt : info.HalfExt, smoothTime);
        var targetPos = info.TargetPos.Flat;
        if (LimitRect is { } limit)
            targetPos = Clamp(targetPos, limit, view);
        _realPos = new(Clamp(Move(targetPos, info.BasePos, smoothTime), BoundRect, view), 0);
        _curLockBasePos = info.BasePos;
    }

    /// <summary>Zooms so that at least this extent is visible, limited to the map. Returns the new half extent of the view.</summary>
    private Vector2 Zoom(Vector2 halfExt, float smoothTime)
    {
        var requiredExt = halfExt + new Vector2(Margin);
        var view = new Vector2(Aspect, 1) * (ViewSize / 2);
        view *= Math.Max(1, Math.Max(requiredExt.X / view.X, requiredExt.Y / view.Y));
        view = Fit(view, BoundRect.Size / 2);

        var height = view.Y;
        if (smoothTime > 0)
            height = Damping.Move(CtrlCamera.HalfHeight, view.Y, ref _zoomSpeed, 2 * smoothTime, Clock.DeltaTime);
        else
            _zoomSpeed = 0;
        CtrlCamera.HalfHeight = height;
        return view * (height / view.Y);
    }

    private Vector2 Move(Vector2 to, Vector3? basePos, float smoothTime)
    {
        var from = SceneNode.LocalPosition.Flat;
        if (basePos is { } currentBase && _curLockBasePos is { } previousBase)
            from += (currentBase - previousBase).Flat;

        var hasArrived = Vector2.Distance(from, to) < 0.01f && _vel.Length() < 0.1f;
        if (smoothTime > 0 && !hasArrived)
            return Damping.Move(from, to, ref _vel, smoothTime, MaxSpeed, Clock.DeltaTime);

        _vel = default;
        return to;
    }

    /// <summary>Returns the target with the highest priority. If there are several, the one that was added first.</summary>
    private ICameraLock? ChooseLock()
    {
        if (_tempLockTarget != null && (_tempLockTime -= Clock.DeltaTime) < 0)
            _tempLockTarget = null;

        var chosen = _tempLockTarget;
        foreach (var target in _lockTargetTable)
        {
            if (chosen == null || chosen.CameraLockPriority < target.CameraLockPriority)
                chosen = target;
        }
        return chosen;
    }

    private static Vector2 Fit(Vector2 view, Vector2 limit) => view * Math.Min(1, Math.Min(limit.X / view.X, limit.Y / view.Y));

    private static Vector2 Clamp(Vector2 pos, Rect limit, Vector2 view)
    {
        var half = Vector2.Min(view, limit.Size / 2);
        return Vector2.Clamp(pos, limit.Min + half, limit.Max - half);
    }

    protected override void OnCreate()
    {
        Instance = this;
        DefaultHalfExt = new(ViewSize / 2);
    }

    protected override void OnEnable() => _realPos = SceneNode.LocalPosition;

    protected override void OnDestroy() => Instance = null;
}
