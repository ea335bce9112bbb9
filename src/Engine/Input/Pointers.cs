namespace Skirmish.Engine;

/// <summary>
/// Processes mouse and touch input. The pressed node receives drag and release events even if the pointer leaves it. Enter and exit
/// events depend on the node below the pointer.
/// </summary>
public static partial class Pointers
{
    private const double DoubleClickSeconds = 0.3;

    private static readonly Vector2 Outside = new(-1);
    private static readonly List<Pointer> All = [new(0) { Position = Outside }];

    /// <summary>Restricts which nodes can be touched. All handlers must return true.</summary>
    public static event Predicate<SceneNode>? Filter;

    public static Pointer Mouse => All[0];

    /// <summary>True if the last input was a touch instead of a mouse click.</summary>
    public static bool IsTouched { get; private set; }

    /// <summary>Number of pointers that are pressed.</summary>
    public static int DownCount
    {
        get
        {
            var count = 0;
            foreach (var pointer in All)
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
        Update(pointer);
        (pointer.Pressed, pointer.Dragged) = (IsClickOnNewObject(pointer) ? null : pointer.Over, null);
        (pointer.IsDown, pointer.IsDragging, pointer.PressPosition) = (true, false, position);
        Focus.Set(FindListener<IFocused>(pointer.Pressed));
        Notify<IPressed>(FindListener<IPressed>(pointer.Pressed), pointer, static (listener, p) => listener.OnPress(p));
    }

    public static void Release(Vector2 position, int id = 0)
    {
        Move(position, id);
        var pointer = Get(id);
        if (!pointer.IsDown)
            return;
        Update(pointer);
        pointer.IsDown = false;
        Notify<IPressed>(FindListener<IPressed>(pointer.Pressed), pointer, static (listener, p) => listener.OnRelease(p));

        var clicked = FindListener<IClicked>(pointer.Pressed);
        if (clicked && clicked == FindListener<IClicked>(pointer.Over) && (!pointer.IsDragging || pointer.Dragged == clicked))
        {
            (pointer.Clicked, pointer.ClickTime) = (clicked, Clock.RealTime);
            Notify<IClicked>(clicked, pointer, static (listener, p) => listener.OnClick(p));
        }
        if (pointer.IsDragging)
        {
            Notify<IDropped>(FindListener<IDropped>(pointer.Over), pointer, static (listener, p) => listener.OnDrop(p));
            Notify<IDragged>(pointer.Dragged, pointer, static (listener, p) => listener.OnDragEnd(p));
        }
        (pointer.Pressed, pointer.Dragged, pointer.IsDragging) = (null, null, false);
        // A finger that was lifted is no longer above anything.
        if (id != 0)
            SetOver(pointer, null);
    }

    public static void Scroll(Vector2 wheel)
    {
        Update(Mouse);
        Mouse.Wheel = wheel;
        Notify<IScrolled>(FindListener<IScrolled>(Mouse.Over), Mouse, static (listener, p) => listener.OnWheel(p));
        Mouse.Wheel = default;
    }

    /// <summary>Simulates a click in the center of the node. Returns false if it cannot be clicked.</summary>
    public static bool Click(SceneNode node)
    {
        if (!FindListener<IClicked>(node))
            return false;
        var pointer = new Pointer(-1) { Camera = Canvas.ScreenCamera, Over = node, Pressed = node };
        pointer.Position = pointer.PressPosition = Canvas.PixelOf(node);
        Notify<IPressed>(FindListener<IPressed>(node), pointer, static (listener, p) => listener.OnPress(p));
        Notify<IPressed>(FindListener<IPressed>(node), pointer, static (listener, p) => listener.OnRelease(p));
        Notify<IClicked>(FindListener<IClicked>(node), pointer, static (listener, p) => listener.OnClick(p));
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
        var clickable = FindListener<IClicked>(pointer.Over);
        return isSecond && clickable && clickable != pointer.Clicked;
    }

    private static Pointer Get(int id)
    {
        foreach (var pointer in All)
        {
            if (pointer.Id == id)
                return pointer;
        }
        All.Add(new(id));
        return All[^1];
    }

    // Every frame, because objects can move below a pointer that does not move.
    private static void UpdateAll()
    {
        for (var i = 0; i < All.Count; i++)
        {
            if (All[i].Id == 0 || All[i].IsDown)
                Update(All[i]);
        }
    }

    private static void Update(Pointer pointer)
    {
        var (touched, camera) = DrawList.FindAt(pointer.Position);
        if (!pointer.IsDown)
            pointer.Camera = camera;
        SetOver(pointer, touched ? touched.SceneNode : null);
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
            pointer.Dragged = FindListener<IDragged>(pointer.Pressed);
            if (!pointer.Dragged)
                return;
            pointer.IsDragging = true;
            Notify<IDragged>(pointer.Dragged, pointer, static (listener, p) => listener.OnDragBegin(p));
        }
        Notify<IDragged>(pointer.Dragged, pointer, static (listener, p) => listener.OnDrag(p));
    }

    private static void SetOver(Pointer pointer, SceneNode? over)
    {
        if (ReferenceEquals(pointer.Over, over))
            return;
        pointer.Over = over;
        var within = pointer.Within;
        for (var i = 0; i < within.Count; i++)
        {
            var exited = within[i];
            if (over && over.IsBelow(exited))
                break;
            within.RemoveAt(i--);
            Notify<IHovered>(exited, pointer, static (listener, p) => listener.OnExit(p));
        }
        for (var (node, i) = (over, 0); node && !within.Contains(node); node = node.Parent, i++)
        {
            within.Insert(i, node);
            Notify<IHovered>(node, pointer, static (listener, p) => listener.OnEnter(p));
        }
    }

    /// <summary>Finds the nearest node with an enabled component of this type, going up.</summary>
    private static SceneNode? FindListener<T>(SceneNode? from) where T : class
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

    private static void Notify<T>(SceneNode? node, Pointer pointer, Action<T, Pointer> call) where T : class
    {
        if (!node)
            return;
        foreach (var component in node.Components)
        {
            if (component is not T listener || !component.IsOn)
                continue;
            try
            {
                call(listener, pointer);
            }
            catch (Exception e)
            {
                Guard.Report(e, component);
            }
        }
    }
}
