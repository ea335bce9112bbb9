namespace Skirmish.Engine;

/// <summary>Runs code whose exceptions must not interrupt the frame.</summary>
public static class Guard
{
    /// <summary>Runs the action. Exceptions are logged, together with the object.</summary>
    public static void Run(Action action, EngineObject? owner = null)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Report(e, owner ? owner : action.Target as EngineObject);
        }
    }

    /// <summary>Runs all handlers of an event. An exception in one does not affect the others.</summary>
    public static void RunAll(Action? handlers)
    {
        if (handlers is null)
            return;
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Run(handler);
    }

    public static void Report(Exception e, EngineObject? owner)
    {
        var location = owner switch
        {
            Component { SceneNode: not null } c => $"{c.GetType().Name} on {c.SceneNode.Path}",
            SceneNode n => n.Path,
            _ => "the frame",
        };
        Log.Exception(e, location);
    }
}
