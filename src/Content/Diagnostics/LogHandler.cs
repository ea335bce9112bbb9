namespace Skirmish.Content;

/// <summary>Passes failed assertions and uncaught errors on to whoever collects them, with the place where they happened.</summary>
public sealed class LogHandler : Singleton<LogHandler>
{
    public event Action<string>? Reported;

    public override void Initialize() => Log.Written += LogCallback;

    public override void Uninitialize() => Log.Written -= LogCallback;

    private void LogCallback(LogEntry entry)
    {
        if (entry.Level is LogLevel.Assertion or LogLevel.Exception)
            Reported?.Invoke(entry.Text + "\r\n" + entry.StackTrace);
    }
}
