namespace Skirmish.Client;

/// <summary>Shows pending invitations in the lobby, but not during the results of a battle, a tutorial or a map vote.</summary>
public sealed class InviteNotifier : LobbyNotifier
{
    public override void Listen() => Scheduler.Instance.AddFrameTask(Show);

    private static void Show()
    {
        if (HallState.IsInstanceActive && !HallEvalState.IsInstanceActive && !GuideManager.IsTutorialRunning && !UIMapVote.HasInstance
            && SelfPlayerInfo.HasInstance && SelfPlayerInfo.Instance.TeamInfo.TakeInvite() is { } invitation)
            UIInviteTips.Show(invitation);
    }
}
