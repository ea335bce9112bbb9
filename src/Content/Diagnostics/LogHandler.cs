namespace Skirmish.Content;

/// <summary>Forwards failed assertions and unhandled exceptions to its subscribers, with their stack trace.</summary>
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
