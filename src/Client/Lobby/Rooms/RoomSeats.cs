namespace Skirmish.Client;

/// <summary>The seats of both sides in a custom room. Each is taken by a player or a bot, or free.</summary>
public sealed class RoomSeats : Component
{
    public RowList Side1, Side2;
    public SceneNode BtnAdd1, BtnAdd2;

    // A side with at most this many seats uses SmallSideHeight.
    private const int SmallSide = 3;
    private const float SmallSideHeight = 228, LargeSideHeight = 296;

    private uint _seatCount;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;
    private static bool IsCaptain => Team.CaptainId == SelfPlayerInfo.Instance.UserId;

    public bool BothSidesPlay => HasPlayersFrom(1) && HasPlayersFrom(_seatCount / 2 + 1);

    public void Show()
    {
        _seatCount = (uint)Team.PlaceCount;
        Fill(Side1, 1);
        Fill(Side2, _seatCount / 2 + 1);
        BtnAdd1.SetActive(IsCaptain);
        BtnAdd2.SetActive(IsCaptain);
    }

    private IEnumerable<uint> GetSeatsFrom(uint firstSeat) =>
        Enumerable.Range((int)firstSeat, (int)_seatCount / 2).Select(seat => (uint)seat);

    private bool HasPlayersFrom(uint firstSeat) => GetSeatsFrom(firstSeat).Any(Team.PlaceDic.ContainsKey);

    private void Fill(RowList side, uint firstSeat)
    {
        var rows = side.SceneNode.Rectangle!;
        rows.Resize(new(rows.Size.X, _seatCount / 2 > SmallSide ? LargeSideHeight : SmallSideHeight));
        side.Fill(GetSeatsFrom(firstSeat), (UICustomRoomGridItem item, uint seat) => item.Show(seat));
    }

    private void AddTo(uint firstSeat, bool bAbv)
    {
        if (GetSeatsFrom(firstSeat).All(Team.PlaceDic.ContainsKey))
            UIPopupTips.ShowLocalized("TM_No_Space");
        else
            Team.ReqAddRotot(bAbv);
    }

    [Control] private void OnClickAdd1() => AddTo(1, bAbv: true);

    [Control] private void OnClickAdd2() => AddTo(_seatCount / 2 + 1, bAbv: false);
}
