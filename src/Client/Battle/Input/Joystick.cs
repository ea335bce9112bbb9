namespace Skirmish.Client;

/// <summary>
/// A stick for one finger: a base with a knob that follows the finger inside a radius. Keys and the mouse may steer it too, as
/// long as no finger holds it.
/// </summary>
public sealed class Joystick : Component, IPressed
{
    /// <summary>Fades while nobody holds the stick, to <see cref="DefaultAlpha"/>.</summary>
    [Optional] public CanvasGroup CanvasGroup;
    public float DefaultAlpha;

    /// <summary>Where a finger may land, and the base may lie.</summary>
    public Graphic TriggerArea;

    /// <summary>The base. It lies in the trigger area.</summary>
    public Rectangle DisplayObject;

    /// <summary>The knob, in the base.</summary>
    public Rectangle ForeGround;

    /// <summary>Shown while somebody holds the stick.</summary>
    [Optional] public SceneNode ForeGroundObj;

    /// <summary>How far the knob goes, in units of the base.</summary>
    public long Radius = 100;

    /// <summary>What the knob must go at least to count.</summary>
    public long ValidRadius;

    /// <summary>A finger that went this far, in pixels, means to drag.</summary>
    public float StartDragDistance = 10;
    public bool HideWhenInactive;

    /// <summary>The base comes to where the finger lands.</summary>
    public bool DynmicPos;

    /// <summary>The base follows a finger that leaves the radius.</summary>
    public bool DragMove;

    /// <summary>Between the base and the edges of the trigger area.</summary>
    public float EdgeWidth;

    /// <summary>The mouse has something better to do and goes through.</summary>
    public bool FingersOnly;

    public Action<Vector2>? AxisChangeDelg;
    public Action<bool>? ActiveChangeDelg;

    private Vector2 _currentAxis;
    private float _dragDistance;
    private Vector2 _defaultPos;
    private Pointer? _pointer;
    private Vector2 _lastPosition;

    /// <summary>At most 1 long. It stays as it was when the stick is let go.</summary>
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

    /// <summary>Zero as long as the knob has hardly moved.</summary>
    public Vector2 ValidAxis => _currentAxis.Length() * Radius >= ValidRadius ? _currentAxis : Vector2.Zero;

    /// <summary>Somebody holds the stick.</summary>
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

    /// <summary>Holds the stick without a finger. A finger that holds it is not disturbed.</summary>
    public void Steer(Vector2 axis)
    {
        if (_pointer != null || !SceneNode.Active)
            return;
        _dragDistance = axis == Vector2.Zero ? 0 : float.PositiveInfinity;
        CurrentAxis = axis;
        Active = true;
    }

    public void LetGo()
    {
        if (_pointer == null)
            Active = false;
    }

    void IPressed.OnPress(Pointer pointer)
    {
        if (_pointer == null && !(FingersOnly && pointer == Pointers.Mouse))
            Take(pointer);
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

    // The sticks go with a fighter who is sent to bed. A thumb that stays where it was leads him again when he wakes up.
    protected override void OnEnable()
    {
        var held = _pointer;
        _pointer = null;
        if (held is { IsDown: true, Pressed: { } pressed } && pressed && pressed.IsBelow(SceneNode))
            Take(held);
    }

    protected override void OnDisable() => Active = false;

    private void Take(Pointer pointer)
    {
        if (DynmicPos)
            PlaceBase(TriggerArea.SceneNode.Rectangle!.PointAt(pointer.PressPosition, pointer.Camera));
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
            offset -= PullBase(offset * (1 - Radius / offset.Length()));
        CurrentAxis = offset / Radius;
    }

    /// <summary>The middle of the base, in the trigger area.</summary>
    private Vector2 BasePlace
    {
        get => DisplayObject.SceneNode.LocalPosition.AsVector2() + DisplayObject.Rect.Center;
        set => DisplayObject.SceneNode.LocalPosition = new(value - DisplayObject.Rect.Center, 0);
    }

    /// <summary>Answers how far the base could go.</summary>
    private Vector2 PullBase(Vector2 way)
    {
        var before = BasePlace;
        PlaceBase(before + way);
        return BasePlace - before;
    }

    private void PlaceBase(Vector2 place)
    {
        var area = TriggerArea.SceneNode.Rectangle!.Rect;
        var margin = new Vector2(DisplayObject.Size.X / 2 + EdgeWidth);
        BasePlace = Vector2.Max(Vector2.Min(place, area.Max - margin), area.Min + margin);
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
