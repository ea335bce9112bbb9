namespace Skirmish.Tests;

/// <summary>What the log says while a test runs. Much is caught and logged, and fails the test all the same, unless it was taken.</summary>
public sealed class Troubles : IDisposable
{
    private readonly List<LogEntry> _heard = [];

    public Troubles() => Log.Written += Hear;

    /// <summary>What has been said so far, for a test that wanted it.</summary>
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
