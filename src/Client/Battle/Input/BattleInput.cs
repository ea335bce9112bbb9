namespace Skirmish.Client;

/// <summary>
/// Converts the input of the battle screen to commands of the local player. In network battles it limits the rate of commands:
/// the smaller a change is, the longer it is delayed. Input that has had no effect, or that is held for long, is sent again.
/// </summary>
[LateUpdate(LateGroup.Input)]
public sealed partial class BattleInput : MonoSingleton<BattleInput>
{
    // Seconds between two commands, and the additional time for the smallest change.
    private const float MinSendInterval = 0.1f;
    private const float MaxExtraSendInterval = 0.4f;
    private const float ResendDelay = 0.36f;

    /// <summary>True if small changes should be delayed to send fewer commands. Local battles have no network traffic.</summary>
    private static bool LimitsCommands => GameStuff.FrameSynchr is NetworkFrameSynchr;

    private static float Now => (float)Clock.RealTime;

    /// <summary>
    /// True if the battle accepts input. False, among others, while this client lags behind the server, because the player would react to
    /// outdated positions.
    /// </summary>
    private static bool CanPlay =>
        GameStuff.HostPlayer?.CtrlEntity != null && GameStuff.GameContext is { Started: true } && !GameWorld.Instance.Paused
        && !UIBattleLoading.HasInstance && !BattleState.IsRequestingSeqs && !GameStuff.IsCatchingUp;

    protected override void Uninitialize() => UIHangUpNotify.DestroyInstance();

    protected override void OnLateUpdate()
    {
        if (!CanPlay)
        {
            ResetIdleTime();
            return;
        }
        UpdateMoveInput();
        UpdateWeaponInput();
        if (LimitsCommands)
            UpdateIdleTime(GameStuff.HostPlayer!);
    }
}
