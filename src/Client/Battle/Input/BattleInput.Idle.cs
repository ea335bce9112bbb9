namespace Skirmish.Client;

/// <content>Watches for a player who has left his seat. A bot takes over until he is back.</content>
public sealed partial class BattleInput
{
    // Seconds without any key or touch.
    private const float HangUpNtfTime = 30;
    private const float HangUpTime = 35;

    // In which the battle answers a key.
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
            // While the battle stands still, nobody can do anything, and whoever is out of it needs no help.
            ForgetIdleTime();
        }
        else if (!player.IsCtrling)
            TellOfStandIn();
        else if (player is { RoleEntity.Unit.IsAlive: true })
            CountIdleTime();
    }

    // Somebody who was cut off finds the bot at it, and does not know.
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

        // Again every second, until the battle answers.
        if (_sumNoInputTime <= HangUpTime + 1)
            return;
        FrameCommandHelper.SendHostCommand<CommandHook>();
        _sumNoInputTime = HangUpTime;
    }
}
