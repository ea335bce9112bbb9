namespace Skirmish.Client;

/// <summary>A team member or the partner in a private chat, with a button to follow or unfollow them.</summary>
public sealed class UITeamChatMemberItem : Component
{
    /// <summary>Pressing it opens the player's profile.</summary>
    public PlayerView Player;
    public SceneNode ObjRel;
    public Label TxtBtnRel;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    private bool IsFollowed => Self.FollowList.Contains(Player.UserId);

    public void Show(string id)
    {
        Player.Show(id);
        ObjRel.SetActive(id != Self.UserId);
        TxtBtnRel.Text = Texts.Get(IsFollowed ? "Relation_Unfollow" : "Relation_Follow");
    }

    [Control]
    private void OnClickFollow()
    {
        if (IsFollowed)
            Relation.Unfollow(Player.UserId);
        else
            Self.ReqFollow(Player.UserId);
    }
}
