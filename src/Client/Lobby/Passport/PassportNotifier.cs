namespace Skirmish.Client;

/// <summary>Celebrates a new passport level in the lobby, when all other popups are closed.</summary>
public sealed class PassportNotifier : LobbyNotifier
{
    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    public override void Listen()
    {
        Passport.LevelUpDlg.Add(change => UIPopupManager.Instance.WaitAllPopupClose(() => UIPopupBPLvUp.ShowLvUp(change)));
        Scheduler.Instance.AddFrameTask(Celebrate);
    }

    // Covers medals from all sources, such as tasks and mails. After a battle, its result screen celebrates the new level instead.
    private static void Celebrate()
    {
        if (HallState.IsInstanceActive && HallEvalState.EvalData == null && !UIPopupManager.Instance.HasPopup
            && BattlePassportMgr.HasInstance && Passport.IsBPLvChange)
            UIPopupBPLvUp.ShowLvUp(Passport.LevelUp);
    }
}
