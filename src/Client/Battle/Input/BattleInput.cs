namespace Skirmish.Client;

/// <summary>
/// Turns the sticks of the battle screen into commands of the player. Over a network few are sent and none is lost: a large
/// change goes out at once and a small one a little later, what took no effect is sent again, and so is what is held for long.
/// </summary>
[LateUpdate(LateGroup.Input)]
public sealed partial class BattleInput : MonoSingleton<BattleInput>
{
    // Seconds.
    private const float MinSendInterval = 0.1f;
    private const float MaxExtraSendInterval = 0.4f;
    private const float ResendDelay = 0.36f;

    /// <summary>Every small change may come late, but on this machine nothing has to travel.</summary>
    private static bool SparesNetwork => GameStuff.FrameSynchr is NetworkFrameSynchr;

    private static float Now => (float)Clock.RealTime;

    /// <summary>What he did on a machine that lags behind would count from where his fighter was then.</summary>
    private static bool CanPlay =>
        GameStuff.HostPlayer?.CtrlEntity != null && GameStuff.GameContext is { Started: true } && !GameWorld.Instance.Paused
        && !UIBattleLoading.HasInstance && !BattleState.IsRequestingSeqs && !GameStuff.IsCatchingUp;

    protected override void Uninitialize() => UIHangUpNotify.DestroyInstance();

    protected override void OnLateUpdate()
    {
        if (!CanPlay)
        {
            ForgetIdleTime();
            return;
        }
        UpdateMoveInput();
        UpdateWeaponInput();
        if (SparesNetwork)
            WatchIdleness(GameStuff.HostPlayer!);
    }
}
