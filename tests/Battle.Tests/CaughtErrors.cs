namespace Skirmish.Battle.Tests;

/// <summary>A battle catches what its listeners throw, and logs it. Here that fails the test.</summary>
internal sealed class CaughtErrors : IDisposable
{
    private readonly List<string> _errors = [];
    private readonly int _thread = Environment.CurrentManagedThreadId;

    public CaughtErrors() => Log.Written += Hear;

    /// <summary>For tests of what is caught.</summary>
    public bool Allowed { get; set; }

    public void Dispose()
    {
        Log.Written -= Hear;
        if (!Allowed)
            Assert.Empty(_errors);
    }

    private void Hear(LogEntry entry)
    {
        if (entry.Level == LogLevel.Exception && Environment.CurrentManagedThreadId == _thread)
            _errors.Add(entry.Text + entry.StackTrace);
    }
}
