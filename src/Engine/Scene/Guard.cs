namespace Skirmish.Engine;

/// <summary>Calls that must not take the frame down with them.</summary>
public static class Guard
{
    /// <summary>Runs the action; what it throws is logged, with the place it happened at.</summary>
    public static void Run(Action action, EngineObject? at = null)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Report(e, at ? at : action.Target as EngineObject);
        }
    }

    /// <summary>Runs every handler of an event, each by itself.</summary>
    public static void RunAll(Action? handlers)
    {
        if (handlers is null)
            return;
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
            Run(handler);
    }

    public static void Report(Exception e, EngineObject? at)
    {
        var place = at switch
        {
            Component { SceneNode: not null } c => $"{c.GetType().Name} on {c.SceneNode.Path}",
            SceneNode n => n.Path,
            _ => "the frame",
        };
        Log.Exception(e, place);
    }
}
