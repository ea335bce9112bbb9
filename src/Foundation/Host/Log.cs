namespace Skirmish.Foundation;

public enum LogLevel { Info, Warning, Error, Assertion, Exception }

public readonly record struct LogEntry(LogLevel Level, string Text, string StackTrace);

/// <summary>
/// Writes log entries to the standard error stream and to subscribers. Must not be used for secrets or whole protocol messages.
/// </summary>
public static class Log
{
    [ThreadStatic] private static bool _isNotifying;

    /// <summary>Raised for every entry, except for entries written by a subscriber of this event.</summary>
    public static event Action<LogEntry>? Written;

    public static void Info(string text) => Write(new(LogLevel.Info, text, ""));

    public static void Warning(string text) => Write(new(LogLevel.Warning, text, ""));

    public static void Error(string text) => Write(new(LogLevel.Error, text, Environment.StackTrace));

    public static void Exception(Exception e, string context = "") =>
        Write(new(LogLevel.Exception, $"{context}{(context == "" ? "" : ": ")}{e.GetType().Name}: {e.Message}", e.StackTrace ?? ""));

    public static void Assert(bool condition, string text)
    {
        if (!condition)
            Write(new(LogLevel.Assertion, text, Environment.StackTrace));
    }

    private static void Write(LogEntry entry)
    {
        Print(entry);
        if (_isNotifying)
            return;

        _isNotifying = true;
        try
        {
            Written?.Invoke(entry);
        }
        catch (Exception e)
        {
            Print(new(LogLevel.Exception, $"A log subscriber threw an exception: {e.Message}", e.StackTrace ?? ""));
        }
        finally
        {
            _isNotifying = false;
        }
    }

    private static void Print(LogEntry entry)
    {
        Console.Error.WriteLine($"{entry.Level}: {entry.Text}");
        if (entry.Level == LogLevel.Exception)
            Console.Error.WriteLine(entry.StackTrace);
    }
}
