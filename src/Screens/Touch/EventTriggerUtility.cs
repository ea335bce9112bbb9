namespace Skirmish.Screens;

public enum EventTriggerType
{
    PointerEnter, PointerExit, PointerDown, PointerUp, PointerClick, BeginDrag, Drag, EndDrag, Drop, Scroll,
}

/// <summary>
/// Adds pointer event handlers to a node, or to the node of a component. Handlers from its template are not affected.
/// </summary>
public static class EventTriggerUtility
{
    // The component that receives the event, and its list of handlers.
    private static readonly Dictionary<EventTriggerType, (Type Type, Func<Component, Handlers<Pointer>> List)> Kinds = new()
    {
        [EventTriggerType.PointerEnter] = Of<HoverHandlers>(static handlers => handlers.Enter),
        [EventTriggerType.PointerExit] = Of<HoverHandlers>(static handlers => handlers.Exit),
        [EventTriggerType.PointerDown] = Of<PressHandlers>(static handlers => handlers.Press),
        [EventTriggerType.PointerUp] = Of<PressHandlers>(static handlers => handlers.Release),
        [EventTriggerType.PointerClick] = Of<Button>(static handlers => handlers.Click),
        [EventTriggerType.BeginDrag] = Of<DragHandlers>(static handlers => handlers.DragBegin),
        [EventTriggerType.Drag] = Of<DragHandlers>(static handlers => handlers.Drag),
        [EventTriggerType.EndDrag] = Of<DragHandlers>(static handlers => handlers.DragEnd),
        [EventTriggerType.Drop] = Of<DropHandlers>(static handlers => handlers.Drop),
        [EventTriggerType.Scroll] = Of<WheelHandlers>(static handlers => handlers.Wheel),
    };

    /// <summary>A handler that is added twice is called twice.</summary>
    public static void AddEventTriggerHandler(EngineObject? target, EventTriggerType type, Action<Pointer> act)
    {
        if (NodeOf(target) is not { } node)
            return;
        if (Find(node, type) is not { } handlers)
            handlers = Kinds[type].List(node.Add(Kinds[type].Type));
        handlers.Add(act);
    }

    public static void RemoveEventTriggerHandler(EngineObject? target, EventTriggerType type, Action<Pointer> act)
    {
        if (NodeOf(target) is { } node)
            Find(node, type)?.Remove(act);
    }

    public static void ClearEventTriggerHandler(EngineObject? target, EventTriggerType type)
    {
        if (NodeOf(target) is { } node)
            Find(node, type)?.Clear();
    }

    private static Handlers<Pointer>? Find(SceneNode node, EventTriggerType type) =>
        node.Get(Kinds[type].Type) is { } component ? Kinds[type].List(component) : null;

    private static SceneNode? NodeOf(EngineObject? target) =>
        !target ? null : target is Component component ? component.SceneNode : target as SceneNode;

    private static (Type, Func<Component, Handlers<Pointer>>) Of<T>(Func<T, Handlers<Pointer>> list) where T : Component =>
        (typeof(T), component => list((T)component));
}
