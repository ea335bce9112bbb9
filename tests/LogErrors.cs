namespace Skirmish.Tests;

/// <summary>Collects errors and warnings that are logged during a test. They fail the test, unless it calls <see cref="Take"/>.</summary>
public sealed class LogErrors : IDisposable
{
    private readonly List<LogEntry> _entries = [];

    public LogErrors() => Log.Written += OnWritten;

    /// <summary>Returns the collected entries and clears them, for tests that expect them.</summary>
    public List<LogEntry> Take()
    {
        lock (_entries)
        {
            var entries = _entries.ToList();
            _entries.Clear();
            return entries;
        }
    }

    /// <summary>Fails the test if there are entries that it has not taken.</summary>
    public void Check()
    {
        var entries = Take().Select(entry => $"{entry.Text}\n{entry.StackTrace}").Distinct().ToList();
        Assert.True(entries.Count == 0, string.Join("\n", entries.Take(3)));
    }

    public void Dispose()
    {
        Log.Written -= OnWritten;
        Check();
    }

    private void OnWritten(LogEntry entry)
    {
        lock (_entries)
            _entries.Add(entry);
    }
}
