namespace Skirmish.Client;

/// <summary>
/// Tells of new feats one after the other, when the player is in the lobby and has seen all that he got.
/// </summary>
public sealed class FeatNews : LobbyNews
{
    public override void Listen() => Scheduler.Instance.AddFrameTask(Announce);

    private static void Announce()
    {
        if (HallState.IsInstanceActive && HallEvalState.EvalData == null && !UIPopupManager.Instance.HasPopup
            && AchievementMgr.HasInstance && AchievementMgr.Instance.TakeNewAchieve() is { } feat)
            UIPopupAchievement.Show(feat);
    }
}
