namespace Skirmish.Client;

/// <summary>A player's statistics for a game type. Pressing the row explains it.</summary>
public sealed class PlayerModeRow : Component
{
    public Label TxtMode;
    public Label TxtCount;
    public Label TxtWinRate;

    private GameMode _mode;

    public void Show(GameMode mode, PlayerModeInfo record)
    {
        _mode = mode;
        TxtMode.Text = Texts.Get($"GameMode_{(int)mode}");
        TxtCount.Text = Texts.Get("UI_373", record.RoundCount);
        TxtWinRate.Text = $"{record.WinRate * 100:F2}%";
    }

    [Control]
    private void OnClickInfo() => UIModeDesc.Show(_mode, camp: 0);
}
