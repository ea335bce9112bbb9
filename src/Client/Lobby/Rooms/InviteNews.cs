namespace Skirmish.Client;

/// <summary>
/// Shows an invitation as soon as the player is in the hall, has seen the results of his battle, no lesson leads him, and he has
/// nothing to vote on.
/// </summary>
public sealed class InviteNews : LobbyNews
{
    public override void Listen() => Scheduler.Instance.AddFrameTask(Show);

    private static void Show()
    {
        if (HallState.IsInstanceActive && !HallEvalState.IsInstanceActive && !GuideManager.IsTeaching && !UIMapVote.HasInstance
            && SelfPlayerInfo.HasInstance && SelfPlayerInfo.Instance.TeamInfo.TakeInvite() is { } invitation)
            UIInviteTips.Show(invitation);
    }
}
