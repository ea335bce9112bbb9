namespace Skirmish.Client;

/// <summary>The seats of both sides in a custom room. Each is taken by a player or a bot, or free.</summary>
public sealed class RoomSeats : Component
{
    public RowList Side1, Side2;
    public SceneNode BtnAdd1, BtnAdd2;

    // Rows are higher if a side has at most this many seats.
    private const int SmallSide = 3;
    private const float SmallSideHeight = 228, LargeSideHeight = 296;

    private uint _places;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;
    private static bool IsCaptain => Team.CaptainId == SelfPlayerInfo.Instance.UserId;

    public bool BothSidesPlay => IsTaken(1) && IsTaken(_places / 2 + 1);

    public void Show()
    {
        _places = (uint)Team.PlaceCount;
        Fill(Side1, 1);
        Fill(Side2, _places / 2 + 1);
        BtnAdd1.SetActive(IsCaptain);
        BtnAdd2.SetActive(IsCaptain);
    }

    private IEnumerable<uint> SideFrom(uint first) => Enumerable.Range((int)first, (int)_places / 2).Select(place => (uint)place);

    private bool IsTaken(uint first) => SideFrom(first).Any(Team.PlaceDic.ContainsKey);

    private void Fill(RowList side, uint first)
    {
        var rows = side.SceneNode.Rectangle!;
        rows.Resize(new(rows.Size.X, _places / 2 > SmallSide ? LargeSideHeight : SmallSideHeight));
        side.Fill(SideFrom(first), (UICustomRoomGridItem item, uint place) => item.Show(place));
    }

    private void AddTo(uint first, bool bAbv)
    {
        if (SideFrom(first).All(Team.PlaceDic.ContainsKey))
            UIPopupTips.ShowLocalized("TM_No_Space");
        else
            Team.ReqAddRotot(bAbv);
    }

    [Control] private void OnClickAdd1() => AddTo(1, bAbv: true);

    [Control] private void OnClickAdd2() => AddTo(_places / 2 + 1, bAbv: false);
}
