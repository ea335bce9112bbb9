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
        [EventTriggerType.PointerEnter] = Of<HoverHandlers>(static on => on.Enter),
        [EventTriggerType.PointerExit] = Of<HoverHandlers>(static on => on.Exit),
        [EventTriggerType.PointerDown] = Of<PressHandlers>(static on => on.Press),
        [EventTriggerType.PointerUp] = Of<PressHandlers>(static on => on.Release),
        [EventTriggerType.PointerClick] = Of<Button>(static on => on.Click),
        [EventTriggerType.BeginDrag] = Of<DragHandlers>(static on => on.DragBegin),
        [EventTriggerType.Drag] = Of<DragHandlers>(static on => on.Drag),
        [EventTriggerType.EndDrag] = Of<DragHandlers>(static on => on.DragEnd),
        [EventTriggerType.Drop] = Of<DropHandlers>(static on => on.Drop),
        [EventTriggerType.Scroll] = Of<WheelHandlers>(static on => on.Wheel),
    };

    /// <summary>A handler that is added twice is called twice.</summary>
    public static void AddEventTriggerHandler(EngineObject? thing, EventTriggerType type, Action<Pointer> act)
    {
        if (NodeOf(thing) is not { } node)
            return;
        if (Find(node, type) is not { } handlers)
            handlers = Kinds[type].List(node.Add(Kinds[type].Type));
        handlers.Add(act);
    }

    public static void RemoveEventTriggerHandler(EngineObject? thing, EventTriggerType type, Action<Pointer> act)
    {
        if (NodeOf(thing) is { } node)
            Find(node, type)?.Remove(act);
    }

    public static void ClearEventTriggerHandler(EngineObject? thing, EventTriggerType type)
    {
        if (NodeOf(thing) is { } node)
            Find(node, type)?.Clear();
    }

    private static Handlers<Pointer>? Find(SceneNode node, EventTriggerType type) =>
        node.Get(Kinds[type].Type) is { } listening ? Kinds[type].List(listening) : null;

    private static SceneNode? NodeOf(EngineObject? thing) =>
        !thing ? null : thing is Component component ? component.SceneNode : thing as SceneNode;

    private static (Type, Func<Component, Handlers<Pointer>>) Of<T>(Func<T, Handlers<Pointer>> list) where T : Component =>
        (typeof(T), component => list((T)component));
}
