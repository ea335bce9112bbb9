namespace Skirmish.Client;

/// <content>Detects an idle player. A bot plays for them until their next input.</content>
public sealed partial class BattleInput
{
    // Seconds without input until the warning, and until the bot takes over.
    private const float HangUpNtfTime = 30;
    private const float HangUpTime = 35;

    // Seconds to wait for the battle to execute the command that ends the bot's control.
    private const float ResponseSeconds = 1;

    private float _sumNoInputTime;

    private void ResetIdleTime()
    {
        _sumNoInputTime = 0;
        UIHangUpNotify.DestroyInstance();
    }

    private void UpdateIdleTime(BattlePlayer player)
    {
        if (Keyboard.AnyHeld || Pointers.DownCount > 0)
        {
            ResetIdleTime();
            if (!player.IsCtrling)
                FrameCommandHelper.SendHostCommand<CommandPlayerReady>();
        }
        else if (UIWaitForServer.HasInstance || UIBattlePlayerFinish.HasInstance)
        {
            // Players cannot act while the battle waits for the server, or after they are out.
            ResetIdleTime();
        }
        else if (!player.IsCtrling)
            NotifyBotControl();
        else if (player is { RoleEntity.Unit.IsAlive: true })
            CountIdleTime();
    }

    // A player who reconnects may find a bot in control, and has to be told.
    private void NotifyBotControl()
    {
        _sumNoInputTime += Clock.DeltaTime;
        if (_sumNoInputTime > ResponseSeconds)
            UIHangUpNotify.Show(0);
    }

    private void CountIdleTime()
    {
        _sumNoInputTime += Clock.DeltaTime;
        if (_sumNoInputTime > HangUpNtfTime)
            UIHangUpNotify.Show(HangUpTime - _sumNoInputTime);

        // Repeat the request once per second until the battle has executed it.
        if (_sumNoInputTime <= HangUpTime + 1)
            return;
        FrameCommandHelper.SendHostCommand<CommandHook>();
        _sumNoInputTime = HangUpTime;
    }
}
