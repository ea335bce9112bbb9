/*
 * Reads the invitations from ChatMgr by index, fills the list with them and marks them as seen at
 * each refresh.
 */
namespace Skirmish.Client;

/// <summary>Public invitations into rooms, newest first.</summary>
[ResourceConfig("UI/Hall/UIInviteChat")]
public sealed class UIInviteChat : Component
{
    public MeasuredList InviteItemFiller;
    public SceneNode Nobody;

    private static ChatMgr Chat => ChatMgr.Instance;

    protected override void OnCreate() =>
        this.Watch(Refresh, Chat.InviteChatMsgCallBack, SelfPlayerInfo.Instance.TeamInfo.InviteUpdateId);

    private void Refresh()
    {
        // ChatMgr has the oldest at index 0, hence Reverse. ToList runs the query once for both
        // the list and the count.
        var invitations = Enumerable.Range(0, Chat.InviteChatCnt).Select(Chat.GetInviteInfoByIdx).Reverse().ToList();
        InviteItemFiller.Fill(invitations, (UIInvitationItem row, InviteInfo invitation) => row.Show(invitation));
        Nobody.SetActive(invitations.Count == 0);
        Chat.SetInvitesSeen();
    }
}
