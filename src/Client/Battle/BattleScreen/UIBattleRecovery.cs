namespace Skirmish.Client;

/// <summary>
/// Covers the screen while a network battle catches up after the player joined late or reconnected. The simulation runs at full speed
/// and without sound meanwhile.
/// </summary>
[ResourceConfig("UI/Battle/UIBattleRecovery")]
public sealed class UIBattleRecovery : UIMenu<UIBattleRecovery>
{
    protected override void Initialize()
    {
        AudioManager.Instance.BgmEnable = AudioManager.Instance.AudioEnable = false;
        SpeedUp(true);
    }

    protected override void Uninitialize()
    {
        SpeedUp(false);
        GameSettings.Instance.ApplySettings();
    }

    private static void SpeedUp(bool on) => GameStuff.GameContext?.FrameSynchr.IsSpeedUpMode = on;
}
