namespace Skirmish.Client.Tests.Start;

/// <summary>A monkey test: presses random keys, while connections are lost at random.</summary>
public sealed class MonkeyTests : ServerTest
{
    private const int Steps = 1500;

    // A connection is lost on average once in so many key presses: the lobby's, and the battle's.
    private const int LobbyOdds = 100, BattleOdds = 20;

    private static readonly Key[] NavigationKeys = [Key.Tab, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down];

    private readonly string _previousFolder = Device.DataFolder;

    // Changed settings must not affect other tests.
    public MonkeyTests() => Device.UsePersistentData(ServerFolder.CreateSubdirectory("settings").FullName);

    public override void Dispose()
    {
        Device.UsePersistentData(_previousFolder);
        GameSettings.Instance.ApplySettings();
        base.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Random_input_causes_no_errors_and_the_main_screen_stays_reachable(int seed)
    {
        EnterHall("Wick");
        var random = new Random(seed);
        for (var i = 0; i < Steps; i++)
        {
            for (var k = random.Next(4); k >= 0; k--)
                Press(NavigationKeys[random.Next(NavigationKeys.Length)]);
            Press(random.Next(10) == 0 ? Key.Escape : Key.Return);
            if (random.Next(LobbyOdds) == 0)
                HallConnector.Instance.HallNetwork.Disconnect();
            if (GameStuff.GameContext is { Started: true } && random.Next(BattleOdds) == 0)
                EndBattleNow();
            Frames(random.Next(8));
        }
        Until(ReturnToMainScreen);
    }

    private static bool ReturnToMainScreen()
    {
        if (UIHallMain.IsVisable && !UIPopupManager.Instance.HasPopup)
            return true;
        SkipResultBanner();

        // The Enter key activates the focused control, if there is one.
        Focus.Set(null);
        if (GameStuff.GameContext is { Started: true })
            EndBattleNow();
        else if (UILogin.HasInstance || UIPopupDialog.IsVisable)
            Press(Key.Return);
        else
            Press(Key.Escape);
        Frames(20);
        return false;
    }

    private static void Press(Key key)
    {
        Keyboard.Press(key);
        Frames(1);
        Keyboard.Release(key);
    }
}
