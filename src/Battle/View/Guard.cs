namespace Skirmish.Battle;

/// <summary>Calls the view, and logs its exceptions, so that they do not reach the simulation.</summary>
internal static class Guard
{
    public static void Run<TView, T>(TView view, T value, Action<TView, T> show)
    {
        try
        {
            show(view, value);
        }
        catch (Exception e)
        {
            Report(e);
        }
    }

    public static void Report(Exception e) => Log.Exception(e, "The battle view failed");
}
