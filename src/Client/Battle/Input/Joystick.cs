namespace Skirmish.Client;

/// <summary>
/// A virtual joystick: a base with a knob that follows the finger inside a radius. Code can also move it for keys and mouse while no
/// finger holds it.
/// </summary>
public sealed class Joystick : Component, IPressed
{
    /// <summary>Fades to <see cref="DefaultAlpha"/> while the stick is released.</summary>
    [Optional] public CanvasGroup CanvasGroup;
    public float DefaultAlpha;

    /// <summary>The area where a touch is accepted, and in which the base can move.</summary>
    public Graphic TriggerArea;

    /// <summary>The base, a child of the trigger area.</summary>
    public Rectangle DisplayObject;

    /// <summary>The knob, a child of the base.</summary>
    public Rectangle ForeGround;

    /// <summary>Shown while the stick is held.</summary>
    [Optional] public SceneNode ForeGroundObj;

    /// <summary>The maximum distance of the knob from the center, in units of the base.</summary>
    public long Radius = 100;

    /// <summary>The dead zone: if the knob is closer to the center than this, the input counts as zero.</summary>
    public long ValidRadius;

    /// <summary>Distance in pixels after which a touch counts as a drag.</summary>
    public float StartDragDistance = 10;
    public bool HideWhenInactive;

    /// <summary>Moves the base to where the finger touches down.</summary>
    public bool DynmicPos;

    /// <summary>Moves the base with a finger that leaves the radius.</summary>
    public bool DragMove;

    /// <summary>Margin between the base and the edges of the trigger area.</summary>
    public float EdgeWidth;

    /// <summary>Ignores the mouse.</summary>
    public bool FingersOnly;

    public Action<Vector2>? AxisChangeDelg;
    public Action<bool>? ActiveChangeDelg;

    private Vector2 _currentAxis;
    private float _dragDistance;
    private Vector2 _defaultPos;
    private Pointer? _pointer;
    private Vector2 _lastPosition;

    /// <summary>Has a length of at most 1. Keeps its value after the stick is released.</summary>
    public Vector2 CurrentAxis
    {
        get => _currentAxis;
        set
        {
            var axis = value.Length() > 1 ? Vector2.Normalize(value) : value;
            if (axis == _currentAxis)
                return;
            _currentAxis = axis;
            Refresh();
            AxisChangeDelg?.Invoke(axis);
        }
    }

    /// <summary>The current axis, or zero if the knob is within <see cref="ValidRadius"/>.</summary>
    public Vector2 ValidAxis => _currentAxis.Length() * Radius >= ValidRadius ? _currentAxis : Vector2.Zero;

    /// <summary>True while the stick is held.</summary>
    public bool Active
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
            ActiveChangeDelg?.Invoke(value);
        }
    }

    public bool DragStarted => _dragDistance > StartDragDistance;

    /// <summary>Moves the stick by code. Does nothing while a finger holds it.</summary>
    public void Steer(Vector2 axis)
    {
        if (_pointer != null || !SceneNode.Active)
            return;
        _dragDistance = axis == Vector2.Zero ? 0 : float.PositiveInfinity;
        CurrentAxis = axis;
        Active = true;
    }

    public void Release()
    {
        if (_pointer == null)
            Active = false;
    }

    void IPressed.OnPress(Pointer pointer)
    {
        if (_pointer == null && !(FingersOnly && pointer == Pointers.Mouse))
            Press(pointer);
    }

    void IPressed.OnRelease(Pointer pointer)
    {
        if (pointer != _pointer)
            return;
        Follow(pointer);
        _pointer = null;
        Active = false;
    }

    protected override void OnCreate()
    {
        _defaultPos = DisplayObject.AnchoredPosition;
        Refresh();
    }

    protected override void OnUpdate()
    {
        if (_pointer != null && _pointer.Position != _lastPosition)
            Follow(_pointer);
    }

    // The sticks are hidden while the player is dead. A finger that still touches the screen afterwards controls the stick again.
    protected override void OnEnable()
    {
        var heldPointer = _pointer;
        _pointer = null;
        if (heldPointer is { IsDown: true, Pressed: { } pressed } && pressed && pressed.IsBelow(SceneNode))
            Press(heldPointer);
    }

    protected override void OnDisable() => Active = false;

    private void Press(Pointer pointer)
    {
        if (DynmicPos)
            MoveBaseTo(TriggerArea.SceneNode.Rectangle!.PointAt(pointer.PressPosition, pointer.Camera));
        _pointer = pointer;
        _lastPosition = pointer.PressPosition;
        _dragDistance = 0;
        Active = true;
        Follow(pointer);
    }

    private void Follow(Pointer pointer)
    {
        _dragDistance += Vector2.Distance(pointer.Position, _lastPosition);
        _lastPosition = pointer.Position;
        var offset = pointer.PositionOn(DisplayObject) - DisplayObject.Rect.Center;
        if (DragMove && offset.Length() > Radius)
            offset -= MoveBase(offset * (1 - Radius / offset.Length()));
        CurrentAxis = offset / Radius;
    }

    /// <summary>The center of the base, in coordinates of the trigger area.</summary>
    private Vector2 BaseCenter
    {
        get => DisplayObject.SceneNode.LocalPosition.AsVector2() + DisplayObject.Rect.Center;
        set => DisplayObject.SceneNode.LocalPosition = new(value - DisplayObject.Rect.Center, 0);
    }

    /// <summary>Returns how far the base has actually moved.</summary>
    private Vector2 MoveBase(Vector2 offset)
    {
        var before = BaseCenter;
        MoveBaseTo(before + offset);
        return BaseCenter - before;
    }

    private void MoveBaseTo(Vector2 center)
    {
        var area = TriggerArea.SceneNode.Rectangle!.Rect;
        var margin = new Vector2(DisplayObject.Size.X / 2 + EdgeWidth);
        BaseCenter = Vector2.Max(Vector2.Min(center, area.Max - margin), area.Min + margin);
    }

    private void Refresh()
    {
        ForeGround.AnchoredPosition = Active ? _currentAxis * Radius : Vector2.Zero;
        if (HideWhenInactive)
            DisplayObject.SceneNode.SetActive(Active);
        else if (!Active)
            DisplayObject.AnchoredPosition = _defaultPos;
        if (CanvasGroup)
            CanvasGroup.Alpha = Active ? 1 : DefaultAlpha;
        if (ForeGroundObj)
            ForeGroundObj.SetActive(Active);
    }
}
