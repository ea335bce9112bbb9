namespace Skirmish.Client;

/// <summary>Shows an invitation as soon as the player is in the hall, and no lesson leads him.</summary>
public sealed class InviteNews : LobbyNews
{
    public override void Listen() => Scheduler.Instance.AddFrameTask(Show);

    private static void Show()
    {
        if (HallState.IsInstanceActive && !GuideManager.IsTeaching
            && SelfPlayerInfo.HasInstance && SelfPlayerInfo.Instance.TeamInfo.TakeInvite() is { } invitation)
            UIInviteTips.Show(invitation);
    }
}
