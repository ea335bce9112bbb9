namespace Skirmish.Client;

/// <summary>Announces new feats one by one, when the player is in the lobby and no other popup is open.</summary>
public sealed class FeatNotifier : LobbyNotifier
{
    public override void Listen() => Scheduler.Instance.AddFrameTask(Announce);

    private static void Announce()
    {
        if (HallState.IsInstanceActive && HallEvalState.EvalData == null && !UIPopupManager.Instance.HasPopup
            && AchievementMgr.HasInstance && AchievementMgr.Instance.TakeNewAchieve() is { } feat)
            UIPopupAchievement.Show(feat);
    }
}
