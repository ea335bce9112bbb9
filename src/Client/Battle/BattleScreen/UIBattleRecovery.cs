namespace Skirmish.Client;

/// <summary>
/// Covers a battle of a server while it catches up with the others after the player came late or lost the connection. It runs
/// as fast as it can meanwhile, and silently.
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
