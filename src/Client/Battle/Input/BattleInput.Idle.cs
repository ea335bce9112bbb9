namespace Skirmish.Client;

/// <content>Detects an idle player. A bot plays for them until their next input.</content>
public sealed partial class BattleInput
{
    // Seconds without input until the warning, and until the bot takes over.
    private const float HangUpNtfTime = 30;
    private const float HangUpTime = 35;

    // Seconds to wait for the battle to execute the command that ends the bot's control.
    private const float AnswerTime = 1;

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
            if (!player.IsCtrling)
                FrameCommandHelper.SendHostCommand<CommandPlayerReady>();
        }
        else if (UIBattleSilence.HasInstance || UIBattlePlayerFinish.HasInstance)
        {
            // Players cannot act while the battle waits for the server, or after they are out.
            ForgetIdleTime();
        }
        else if (!player.IsCtrling)
            TellOfStandIn();
        else if (player is { RoleEntity.Unit.IsAlive: true })
            CountIdleTime();
    }

    // A player who reconnects may find a bot in control, and has to be told.
    private void TellOfStandIn()
    {
        _sumNoInputTime += Clock.Step;
        if (_sumNoInputTime > AnswerTime)
            UIHangUpNotify.Show(0);
    }

    private void CountIdleTime()
    {
        _sumNoInputTime += Clock.Step;
        if (_sumNoInputTime > HangUpNtfTime)
            UIHangUpNotify.Show(HangUpTime - _sumNoInputTime);

        // Repeat the request once per second until the battle has executed it.
        if (_sumNoInputTime <= HangUpTime + 1)
            return;
        FrameCommandHelper.SendHostCommand<CommandHook>();
        _sumNoInputTime = HangUpTime;
    }
}
