namespace Skirmish.Foundation.Tests;

public sealed class SignalTests
{
    [Fact]
    public void Whoever_has_gone_hears_nothing_more_and_whoever_goes_while_it_is_raised_hears_it_once_more()
    {
        var (signal, heard) = (new Signal(), new List<string>());
        void First()
        {
            heard.Add("first");
            signal.Remove(Second);
        }
        void Second() => heard.Add("second");

        signal.Add(First);
        signal.Add(Second);
        signal.Raise();
        signal.Raise();
        signal.Remove(First);
        signal.Raise();
        Assert.Equal(["first", "second", "first"], heard);
    }
}
