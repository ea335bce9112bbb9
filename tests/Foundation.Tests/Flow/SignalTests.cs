/*
 * Checks what a signal does when a handler removes another one or throws. Handlers record their
 * calls or the log entries in lists, which are compared after raising.
 */
namespace Skirmish.Foundation.Tests;

public sealed class SignalTests
{
    [Fact]
    public void A_handler_removed_during_an_event_is_called_once_more()
    {
        var (signal, calls) = (new Signal(), new List<string>());
        void First()
        {
            calls.Add("first");
            signal.Remove(Second);
        }
        void Second() => calls.Add("second");

        signal.Add(First);
        signal.Add(Second);
        signal.Raise();
        // Second was still called in the first raise, although First had just removed it. From
        // here on it is gone, and removing it again does no harm.
        signal.Raise();
        signal.Remove(First);
        signal.Raise();
        Assert.Equal(["first", "second", "first"], calls);
    }

    [Fact]
    public void The_log_names_the_handler_that_has_thrown()
    {
        var (signal, entries) = (new Signal<int>(), new List<string>());
        void Record(LogEntry entry) => entries.Add(entry.Text);
        static void FailingHandler(int _) => throw new InvalidOperationException();

        signal.Add(FailingHandler);
        Log.Written += Record;
        signal.Raise(1);
        // Log.Written is static, so the handler would otherwise outlive the test.
        Log.Written -= Record;

        Assert.Contains("FailingHandler", Assert.Single(entries));
    }
}
