namespace Skirmish.Client;

/// <summary>A place in a team, taken by a player or free.</summary>
public sealed class UIRoomGridItem : Component
{
    // Seconds until the request for a player's favourite fighter is sent again, if there was no reply.
    private const double RequestTimeout = 5;

    public SceneNode ObjUsr;

    public SceneNode ObjQm;
    public PreviewSlot Fighter;
    public PlayerView Player;
    public SceneNode OwnerTag;
    public SceneNode KickButton;
    public SceneNode ObjReady;

    private string _id = "";
    private string _requestedId = "";
    private double _requestTime;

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
        var players = PlayerInfoManager.Instance;
        var player = players.GetPlayerInfo(_id);

        // The details of other players are requested again, because cached ones may be outdated.
        var isKnown = player.Mask.HasFlag(PlayerInfoMask.Game);
        var isTimedOut = !isKnown && Clock.RealTime - _requestTime > RequestTimeout;
        if ((_requestedId != _id || isTimedOut) && _id != SelfPlayerInfo.Instance.UserId && !players.IsRequestingPlayerDetailInfo)
        {
            (_requestedId, _requestTime) = (_id, Clock.RealTime);
            players.FetchPlayerDetailInfo(_id);
        }

        // Hidden until the details arrive, so that the fighter of the previous player in this place is not shown.
        Fighter.SceneNode.SetActive(isKnown);
        if (isKnown)
            Fighter.Show(_id, player.FavouriteRole);
    }

    [Control]
    private void OnClickFree() => SceneNode.GetAbove<TeamRoom>()!.Invites.Offer(ObjQm.Position);

    [Control]
    private void OnClickKick() => Team.ReqKickOffPlayer(_id, isAi: false, slot: 0);
}
