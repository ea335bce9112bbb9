namespace Skirmish.Client;

/// <summary>A place in a team, with somebody in it or free.</summary>
public sealed class UIRoomGridItem : Component
{
    public SceneNode ObjUsr;

    /// <summary>Shown while the place is free.</summary>
    public SceneNode ObjQm;
    public PreviewSlot Fighter;
    public PlayerView Player;
    public SceneNode OwnerTag;
    public SceneNode KickButton;
    public SceneNode ObjReady;

    private string _id = "";

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    /// <param name="id">Null for a free place.</param>
    public void Show(string? id, bool canKick)
    {
        _id = id ?? "";
        ObjUsr.SetActive(id != null);
        ObjQm.SetActive(id == null);
        if (id == null)
            return;
        Fighter.Show(id, FighterOf(id));
        Player.Show(id);
        OwnerTag.SetActive(id == Team.CaptainId);
        KickButton.SetActive(canKick);
        ObjReady.SetActive(Team.IsReady(id));
    }

    // His favourite fighter; if that is not known, one that depends on his id alone.
    private static uint FighterOf(string id)
    {
        var roles = Tables.Roles.Datas;
        return id == SelfPlayerInfo.Instance.UserId ? SelfPlayerInfo.Instance.FavouriteRole
            : PlayerInfoManager.Instance.GetPlayerInfo(id).MostUsedRole is not 0 and var role ? role
            : roles[id.Sum(sign => sign) % roles.Count].Id;
    }

    [Control]
    private void OnClickKick() => Team.ReqKickOffPlayer(_id, isAi: false, slot: 0);
}
