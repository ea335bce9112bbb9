/*
 * Draws one seat of the room from the team's PlaceDic. Show picks the empty, bot or player view
 * and stores the seat and any pending exchange; ShowExchange then adds the countdown. OnLateUpdate
 * repeats just ShowExchange while an exchange is stored, so other changes appear with the next
 * call of Show. The switch and kick handlers look the seat up again when pressed, as its occupant
 * may have changed.
 */
namespace Skirmish.Client;

/// <summary>A seat in a custom room.</summary>
public sealed class UICustomRoomGridItem : Component
{
    public SceneNode ObjUsr;
    public SceneNode ObjRobot;
    public SceneNode ObjEmpty;
    public PlayerView Player;
    public SceneNode OwnerTag;
    public SceneNode KickButton;
    public SceneNode BtnSwitch;
    public SceneNode ObjReady;

    /// <summary>Shown while the player's own request to swap seats is pending.</summary>
    public SceneNode ObjWait;
    public Label TxtRemain;

    /// <summary>Shown while another player asks for the player's seat.</summary>
    public SceneNode TraSwitchReq;
    public Label TxtReqDes;

    private uint _seat;
    private CustomExchangeSlot? _exchange;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static HallTeamInfo Team => Self.TeamInfo;

    public void Show(uint seat)
    {
        _seat = seat;

        // A bot has a seat, but an empty id.
        var id = Team.PlaceDic.GetValueOrDefault(seat);
        // A missing entry gives null, so both flags are false and the seat is free; "" sets isBot,
        // and "42" sets isPlayer.
        var (isBot, isPlayer) = (id == "", id is { Length: > 0 });
        var isOther = id != null && id != Self.UserId;
        ObjEmpty.SetActive(id == null);
        ObjRobot.SetActive(isBot);
        ObjUsr.SetActive(isPlayer);
        OwnerTag.SetActive(isPlayer && id == Team.CaptainId);
        KickButton.SetActive(isOther && Team.CaptainId == Self.UserId);
        BtnSwitch.SetActive(isOther);
        ObjReady.SetActive(isBot || (isPlayer && Team.IsReady(id!)));
        if (isPlayer)
            Player.Show(id!);
        // Kept on the requester's seat alone: the requester sees the wait note on their own seat,
        // and the holder sees the question on the requester's.
        _exchange = isPlayer && Team.GetReqExcData(id!) is { } exchange && exchange.requester == id ? exchange : null;
        ShowExchange();
    }

    protected override void OnLateUpdate()
    {
        if (_exchange != null)
            ShowExchange();
    }

    private void ShowExchange()
    {
        var remaining = _exchange?.RemainTime ?? 0;
        ObjWait.SetActive(remaining > 0 && _exchange!.requester == Self.UserId);
        TraSwitchReq.SetActive(remaining > 0 && _exchange!.holder == Self.UserId);
        // No exchange counts as 0, so this return also protects the uses of _exchange below.
        if (remaining == 0)
            return;
        TxtRemain.Text = Texts.Get("PvpExcReqDes", remaining);
        TxtReqDes.Text = Texts.Get("Room_SeatWish", PlayerInfoManager.Instance.GetPlayerInfo(_exchange!.requester).UserName, remaining);
    }

    [Control]
    private void OnClickSwitch()
    {
        if (Self.MatchingInfo.IsMathcing)
            return;
        // A free seat or a bot skips the busy check.
        if (Team.PlaceDic.GetValueOrDefault(_seat) is { Length: > 0 } holder && Team.IsExcBusy(holder))
            UIPopupTips.ShowLocalized("PvpExcReqBusy");
        else
            Team.ReqSwitchSlot(_seat);
    }

    /// <summary>
    /// Bots share the empty id, so the flag and the seat number tell which one to remove.
    /// </summary>
    [Control]
    private void OnClickKick() =>
        Team.ReqKickOffPlayer(Team.PlaceDic.GetValueOrDefault(_seat, ""), Team.PlaceDic.GetValueOrDefault(_seat) == "", _seat);

    [Control]
    private void OnClickAnswer(bool accept) => Team.ReqAccetpExcSlot(accept);
}
