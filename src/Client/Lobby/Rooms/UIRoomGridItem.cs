namespace Skirmish.Client;

/// <summary>A place in a team, taken by a player or free.</summary>
public sealed class UIRoomGridItem : Component
{
    // Seconds until the request for a player's favourite fighter is sent again, if there was no reply.
    private const double Patience = 5;

    public SceneNode ObjUsr;

    public SceneNode ObjQm;
    public PreviewSlot Fighter;
    public PlayerView Player;
    public SceneNode OwnerTag;
    public SceneNode KickButton;
    public SceneNode ObjReady;

    private string _id = "";
    private string _asked = "";
    private double _askedAt;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    /// <param name="id">Null for a free place.</param>
    public void Show(string? id, bool canKick)
    {
        _id = id ?? "";
        ObjUsr.SetActive(id != null);
        ObjQm.SetActive(id == null);
        if (id == null)
            return;
        Player.Show(id);
        Player.Dan!.SceneNode.SetActive(Team.Mode.IsThreeAgainstThree);
        ShowFighter();
        OwnerTag.SetActive(id == Team.CaptainId);
        KickButton.SetActive(canKick);
        ObjReady.SetActive(Team.IsReady(id));
    }

    // The player's details may arrive later.
    protected override void OnLateUpdate()
    {
        if (_id != "")
            ShowFighter();
    }

    private void ShowFighter()
    {
        var cards = PlayerInfoManager.Instance;
        var card = cards.GetPlayerInfo(_id);

        // The details of other players are requested again, because cached ones may be outdated.
        var isKnown = card.Mask.HasFlag(PlayerInfoMask.Game);
        var isLost = !isKnown && Clock.RealTime - _askedAt > Patience;
        if ((_asked != _id || isLost) && _id != SelfPlayerInfo.Instance.UserId && !cards.IsRequestingPlayerDetailInfo)
        {
            (_asked, _askedAt) = (_id, Clock.RealTime);
            cards.FetchPlayerDetailInfo(_id);
        }

        // Hidden until the details arrive, so that the fighter of the previous player in this place is not shown.
        Fighter.SceneNode.SetActive(isKnown);
        if (isKnown)
            Fighter.Show(_id, card.FavouriteRole);
    }

    [Control]
    private void OnClickFree() => SceneNode.GetAbove<TeamRoom>()!.Invites.Offer(ObjQm.Position);

    [Control]
    private void OnClickKick() => Team.ReqKickOffPlayer(_id, isAi: false, slot: 0);
}
