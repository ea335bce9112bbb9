namespace Skirmish.Engine;

/// <summary>
/// Processes mouse and touch input. The pressed node receives drag and release events even if the pointer leaves it. Enter and exit
/// events depend on the node below the pointer.
/// </summary>
public static partial class Pointers
{
    private const double DoubleClickSeconds = 0.3;

    private static readonly Vector2 Outside = new(-1);
    private static readonly List<Pointer> Known = [new(0) { Position = Outside }];

    /// <summary>Restricts which nodes can be touched. All handlers must return true.</summary>
    public static event Predicate<SceneNode>? Filter;

    public static Pointer Mouse => Known[0];

    /// <summary>True if the last input was a touch instead of a mouse click.</summary>
    public static bool IsTouched { get; private set; }

    /// <summary>Number of pointers that are pressed.</summary>
    public static int DownCount
    {
        get
        {
            var count = 0;
            foreach (var pointer in Known)
                count += pointer.IsDown ? 1 : 0;
            return count;
        }
    }

    /// <summary>Minimum movement for a drag, in pixels.</summary>
    public static float DragThreshold { get; set; } = 10;

    /// <summary>Moves the pointer. Enter, exit and drag events are sent once per frame, and before a press or release.</summary>
    public static void Move(Vector2 position, int id = 0)
    {
        var pointer = Get(id);
        pointer.Delta += position - pointer.Position;
        pointer.Position = position;
    }

    public static void Press(Vector2 position, int id = 0)
    {
        Move(position, id);
        var pointer = Get(id);
        if (pointer.IsDown)
            return;
        IsTouched = pointer != Mouse;
        Follow(pointer);
        (pointer.Pressed, pointer.Dragged) = (IsClickOnNewObject(pointer) ? null : pointer.Over, null);
        (pointer.IsDown, pointer.IsDragging, pointer.PressPosition) = (true, false, position);
        Focus.Set(Listener<IFocused>(pointer.Pressed));
        Notify<IPressed>(Listener<IPressed>(pointer.Pressed), pointer, static (to, what) => to.OnPress(what));
    }

    public static void Release(Vector2 position, int id = 0)
    {
        Move(position, id);
        var pointer = Get(id);
        if (!pointer.IsDown)
            return;
        Follow(pointer);
        pointer.IsDown = false;
        Notify<IPressed>(Listener<IPressed>(pointer.Pressed), pointer, static (to, what) => to.OnRelease(what));

        var clicked = Listener<IClicked>(pointer.Pressed);
        if (clicked && clicked == Listener<IClicked>(pointer.Over) && (!pointer.IsDragging || pointer.Dragged == clicked))
        {
            (pointer.Clicked, pointer.ClickTime) = (clicked, Clock.RealTime);
            Notify<IClicked>(clicked, pointer, static (to, what) => to.OnClick(what));
        }
        if (pointer.IsDragging)
        {
            Notify<IDropped>(Listener<IDropped>(pointer.Over), pointer, static (to, what) => to.OnDrop(what));
            Notify<IDragged>(pointer.Dragged, pointer, static (to, what) => to.OnDragEnd(what));
        }
        (pointer.Pressed, pointer.Dragged, pointer.IsDragging) = (null, null, false);
        // A finger that was lifted is no longer above anything.
        if (id != 0)
            Touch(pointer, null);
    }

    public static void Scroll(Vector2 wheel)
    {
        Follow(Mouse);
        Mouse.Wheel = wheel;
        Notify<IScrolled>(Listener<IScrolled>(Mouse.Over), Mouse, static (to, what) => to.OnWheel(what));
        Mouse.Wheel = default;
    }

    /// <summary>Simulates a click in the center of the node. Returns false if it cannot be clicked.</summary>
    public static bool Click(SceneNode node)
    {
        if (!Listener<IClicked>(node))
            return false;
        var pointer = new Pointer(-1) { Camera = Canvas.ScreenCamera, Over = node, Pressed = node };
        pointer.Position = pointer.PressPosition = Canvas.PixelOf(node);
        Notify<IPressed>(Listener<IPressed>(node), pointer, static (to, what) => to.OnPress(what));
        Notify<IPressed>(Listener<IPressed>(node), pointer, static (to, what) => to.OnRelease(what));
        Notify<IClicked>(Listener<IClicked>(node), pointer, static (to, what) => to.OnClick(what));
        return true;
    }

    internal static bool MayHit(SceneNode node)
    {
        foreach (var filter in Delegate.EnumerateInvocationList(Filter))
        {
            if (!filter(node))
                return false;
        }
        return true;
    }

    /// <summary>Ignores the second click of a double click if a different object has appeared in its place.</summary>
    private static bool IsClickOnNewObject(Pointer pointer)
    {
        var isSecond = Clock.RealTime - pointer.ClickTime < DoubleClickSeconds
            && Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold;
        var now = Listener<IClicked>(pointer.Over);
        return isSecond && now && now != pointer.Clicked;
    }

    private static Pointer Get(int id)
    {
        foreach (var pointer in Known)
        {
            if (pointer.Id == id)
                return pointer;
        }
        Known.Add(new(id));
        return Known[^1];
    }

    // Every frame, because objects can move below a pointer that does not move.
    private static void FollowAll()
    {
        for (var i = 0; i < Known.Count; i++)
        {
            if (Known[i].Id == 0 || Known[i].IsDown)
                Follow(Known[i]);
        }
    }

    private static void Follow(Pointer pointer)
    {
        var (touched, camera) = DrawList.FindAt(pointer.Position);
        if (!pointer.IsDown)
            pointer.Camera = camera;
        Touch(pointer, touched ? touched.SceneNode : null);
        if (pointer.IsDown && pointer.Delta != default)
            Drag(pointer);
        pointer.Delta = default;
    }

    private static void Drag(Pointer pointer)
    {
        if (!pointer.IsDragging)
        {
            if (Vector2.Distance(pointer.Position, pointer.PressPosition) < DragThreshold)
                return;
            pointer.Dragged = Listener<IDragged>(pointer.Pressed);
            if (!pointer.Dragged)
                return;
            pointer.IsDragging = true;
            Notify<IDragged>(pointer.Dragged, pointer, static (to, what) => to.OnDragBegin(what));
        }
        Notify<IDragged>(pointer.Dragged, pointer, static (to, what) => to.OnDrag(what));
    }

    private static void Touch(Pointer pointer, SceneNode? now)
    {
        if (ReferenceEquals(pointer.Over, now))
            return;
        pointer.Over = now;
        var within = pointer.Within;
        for (var i = 0; i < within.Count; i++)
        {
            var left = within[i];
            if (now && now.IsBelow(left))
                break;
            within.RemoveAt(i--);
            Notify<IHovered>(left, pointer, static (to, what) => to.OnExit(what));
        }
        for (var (node, i) = (now, 0); node && !within.Contains(node); node = node.Parent, i++)
        {
            within.Insert(i, node);
            Notify<IHovered>(node, pointer, static (to, what) => to.OnEnter(what));
        }
    }

    /// <summary>Finds the nearest node with an enabled component of this type, going up.</summary>
    private static SceneNode? Listener<T>(SceneNode? from) where T : class
    {
        for (var node = from; node; node = node.Parent)
        {
            foreach (var component in node.Components)
            {
                if (component is T && component.IsOn)
                    return node;
            }
        }
        return null;
    }

    private static void Notify<T>(SceneNode? node, Pointer pointer, Action<T, Pointer> how) where T : class
    {
        if (!node)
            return;
        foreach (var component in node.Components)
        {
            if (component is not T listener || !component.IsOn)
                continue;
            try
            {
                how(listener, pointer);
            }
            catch (Exception e)
            {
                Guard.Report(e, component);
            }
        }
    }
}
