namespace Skirmish.Client.Tests.Start;

/// <summary>A monkey test: presses random keys, while connections are lost at random.</summary>
public sealed class MonkeyTests : ServerTest
{
    private const int Steps = 1500;

    // A connection is lost on average once in so many key presses: the lobby's, and the battle's.
    private const int LinkOdds = 100, BattleOdds = 20;

    private static readonly Key[] Ways = [Key.Tab, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down];

    private readonly string _last = Device.DataFolder;

    // Changed settings must not affect other tests.
    public MonkeyTests() => Device.UsePersistentData(ServerFolder.CreateSubdirectory("settings").FullName);

    public override void Dispose()
    {
        Device.UsePersistentData(_last);
        GameSettings.Instance.ApplySettings();
        base.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Random_input_causes_no_errors_and_the_main_screen_stays_reachable(int seed)
    {
        EnterHall("Wick");
        var dice = new Random(seed);
        for (var i = 0; i < Steps; i++)
        {
            for (var k = dice.Next(4); k >= 0; k--)
                Press(Ways[dice.Next(Ways.Length)]);
            Press(dice.Next(10) == 0 ? Key.Escape : Key.Return);
            if (dice.Next(LinkOdds) == 0)
                HallConnector.Instance.HallNetwork.Disconnect();
            if (GameStuff.GameContext is { Started: true } && dice.Next(BattleOdds) == 0)
                CutShort();
            Frames(dice.Next(8));
        }
        Until(FindsBack);
    }

    private static bool FindsBack()
    {
        if (UIHallMain.IsVisable && !UIPopupManager.Instance.HasPopup)
            return true;
        PressOn();

        // The Enter key activates the focused control, if there is one.
        Focus.Set(null);
        if (GameStuff.GameContext is { Started: true })
            CutShort();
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
