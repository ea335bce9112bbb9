namespace Skirmish.Tests;

/// <summary>Collects errors and warnings that are logged during a test. They fail the test, unless it has taken them.</summary>
public sealed class Troubles : IDisposable
{
    private readonly List<LogEntry> _heard = [];

    public Troubles() => Log.Written += Hear;

    /// <summary>Returns the collected entries and clears them, for tests that expect them.</summary>
    public List<LogEntry> Take()
    {
        lock (_heard)
        {
            var heard = _heard.ToList();
            _heard.Clear();
            return heard;
        }
    }

    public void Check()
    {
        var heard = Take().Select(entry => $"{entry.Text}\n{entry.StackTrace}").Distinct().ToList();
        Assert.True(heard.Count == 0, string.Join("\n", heard.Take(3)));
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        Check();
    }

    private void Hear(LogEntry entry)
    {
        lock (_heard)
            _heard.Add(entry);
    }
}
