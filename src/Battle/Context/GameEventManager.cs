/*
 * Each event class has one wrapper whose delegate combines its handlers; sending looks the wrapper
 * up by the event's runtime class, so typed registration and untyped sending meet in one
 * dictionary.
 */
namespace Skirmish.Battle;

/// <summary>Calls the handlers for the exact class of an event. Handlers for its base classes are not called.</summary>
public class GameEventManager
{
    private readonly Dictionary<Type, IGameEventHandler> _handlerDict = [];

    public void RegisterEventHandler<T>(Action<T>? handler)
        where T : GameEvent
    {
        if (handler == null)
            return;

        if (!_handlerDict.TryGetValue(typeof(T), out var registered))
            _handlerDict[typeof(T)] = registered = new GameEventHandler<T>();
        ((GameEventHandler<T>)registered).HandlerList += handler;
    }

    public void UnregisterEventHandler<T>(Action<T>? handler)
        where T : GameEvent
    {
        // An unknown class or a null handler changes nothing, and the wrapper stays registered
        // even after its last handler is gone.
        if (_handlerDict.GetValueOrDefault(typeof(T)) is GameEventHandler<T> registered)
            registered.HandlerList -= handler;
    }

    public void SendEvent(GameEvent evtData) => _handlerDict.GetValueOrDefault(evtData.GetType())?.HandleEvent(evtData);

    public void Reset() => _handlerDict.Clear();

    private sealed class GameEventHandler<T> : IGameEventHandler
        where T : GameEvent
    {
        public Action<T>? HandlerList;

        /// <summary>
        /// The cast holds because wrappers are stored under typeof(T) and found by the event's
        /// exact class.
        /// </summary>
        public void HandleEvent(GameEvent evt) => HandlerList.Raise((T)evt);
    }
}
