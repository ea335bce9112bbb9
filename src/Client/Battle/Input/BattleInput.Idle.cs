namespace Skirmish.Client;

/// <content>Watches for a player who has left his seat. A bot takes over until he is back.</content>
public sealed partial class BattleInput
{
    // Seconds without any key or touch.
    private const float HangUpNtfTime = 30;
    private const float HangUpTime = 35;

    private float _sumNoInputTime;

    private void ForgetIdleTime()
    {
        _sumNoInputTime = 0;
        UIHangUpNotify.DestroyInstance();
    }

    private void WatchIdleness(BattlePlayer player)
    {
        if (Keyboard.AnyHeld || Pointers.DownCount > 0)
        {
            ForgetIdleTime();
            if (player.IsHangUp)
                FrameCommandHelper.SendHostCommand<CommandPlayerReady>();
        }
        else if (UIBattleSilence.HasInstance || UIBattlePlayerFinish.HasInstance)
        {
            // While the battle stands still, nobody can do anything, and whoever is out of it needs no help.
            ForgetIdleTime();
        }
        else if (player is { IsHangUp: false, RoleEntity.Unit.IsAlive: true })
            CountIdleTime();
    }

    private void CountIdleTime()
    {
        _sumNoInputTime += Clock.Step;
        if (_sumNoInputTime > HangUpNtfTime)
            UIHangUpNotify.Show(HangUpTime - _sumNoInputTime);

        // Again every second, until the battle answers.
        if (_sumNoInputTime <= HangUpTime + 1)
            return;
        FrameCommandHelper.SendHostCommand<CommandHook>();
        _sumNoInputTime = HangUpTime;
    }
}
