namespace Skirmish.Client.Tests.Start;

/// <summary>Somebody who only has a keyboard, and presses whatever comes under his fingers, while the link breaks now and then.</summary>
public sealed class RestlessTests : HomeTest
{
    private const int Steps = 1500;

    // How often the link lives through a key, and a battle through one of its own.
    private const int LinkOdds = 100, BattleOdds = 20;

    private static readonly Key[] Ways = [Key.Tab, Key.Tab, Key.Left, Key.Right, Key.Up, Key.Down];

    private readonly string _last = Device.DataFolder;

    // What he does to the settings is his alone.
    public RestlessTests() => Device.UsePersistentData(House.CreateSubdirectory("settings").FullName);

    public override void Dispose()
    {
        Device.UsePersistentData(_last);
        GameSettings.Instance.ApplySettings();
        base.Dispose();
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Whatever_he_does_nothing_fails_and_there_is_a_way_back_to_the_hall(int seed)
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

        // Return means whatever he has walked to with the other keys, if there is such a thing.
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
