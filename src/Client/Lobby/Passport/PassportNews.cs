namespace Skirmish.Client;

/// <summary>
/// A new level of the passport is celebrated wherever the player is between battles, when he has seen what lifted it.
/// </summary>
public sealed class PassportNews : LobbyNews
{
    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    public override void Listen()
    {
        Passport.LevelUpDlg.Add(change => UIPopupManager.Instance.WaitAllPopupClose(() => UIPopupBPLvUp.ShowLvUp(change)));
        Scheduler.Instance.AddFrameTask(Celebrate);
    }

    // Medals come from everywhere: tasks, letters, presents. Those of a battle are counted in its results.
    private static void Celebrate()
    {
        if (HallState.IsInstanceActive && HallEvalState.EvalData == null && !UIPopupManager.Instance.HasPopup
            && BattlePassportMgr.HasInstance && Passport.IsBPLvChange)
            UIPopupBPLvUp.ShowLvUp(new(Passport.PreLv, Passport.CurLv));
    }
}
