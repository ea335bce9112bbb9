using System.Runtime.CompilerServices;

namespace Skirmish.Transport.Tests;

internal static class Waiting
{
    /// <summary>Polls until the condition is met. The game's clock does not advance in the meantime.</summary>
    public static void Until(Func<bool> condition, Action poll, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var i = 0; i < 2000 && !condition(); i++)
        {
            poll();
            Thread.Sleep(1);
        }
        Assert.True(condition(), $"Timed out waiting for: {what}");
    }
}
