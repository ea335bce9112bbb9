/*
 * Checks that a greeting takes its turn once for each account, using a minimal greeting that
 * records the accounts it was shown to.
 */
using Skirmish.Lobby;

namespace Skirmish.Client.Tests;

public sealed class Hello : HallGreeting
{
    public List<string> Greeted { get; } = [];

    public override Place Turn => Place.Pictures;

    public override void Show()
    {
        if (TakeTurn())
            Greeted.Add(AccountProfile.Accout!);
    }
}

public class GreetingTests : SceneTest
{
    [Fact]
    public void Greetings_are_shown_to_each_account()
    {
        var hello = new Hello();
        foreach (var player in (string[])["ada-greeted", "ada-greeted", "ben-greeted", "ada-greeted"])
        {
            AccountProfile.Accout = player;
            hello.Show();
        }
        // The account is static and would otherwise carry over into the next tests. Of the four
        // calls, only the first for each name is recorded.
        AccountProfile.Accout = null;
        Assert.Equal(["ada-greeted", "ben-greeted"], hello.Greeted);
    }
}
