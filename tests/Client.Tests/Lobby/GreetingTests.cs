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
    public void Whoever_signs_in_after_somebody_else_is_greeted_too()
    {
        var hello = new Hello();
        foreach (var player in (string[])["ada-greeted", "ada-greeted", "ben-greeted", "ada-greeted"])
        {
            AccountProfile.Accout = player;
            hello.Show();
        }
        AccountProfile.Accout = null;
        Assert.Equal(["ada-greeted", "ben-greeted"], hello.Greeted);
    }
}
