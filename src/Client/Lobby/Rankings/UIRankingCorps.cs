namespace Skirmish.Client;

/// <summary>The ranking of clans.</summary>
public sealed class UIRankingCorps : Component
{
    public RowList Rows;
    public SceneNode ObjNobody;
    public Label TxtSelfRank;

    private static CorpsManager Clan => CorpsManager.Instance;

    protected override void OnCreate() => this.Watch(Refresh, Clan.RankListUpdateCallback, Clan.UpdateCallback);

    private void Refresh()
    {
        Rows.Fill(
            Clan.RankList.Index(),
            (UIRankingCorpsRowItem row, (int Index, CorpsInfo Corps) entry) => row.Show(entry.Index + 1, entry.Corps));
        ObjNobody.SetActive(Clan.RankList.Count == 0);
        TxtSelfRank.Text = DescribeOwn();
    }

    private static string DescribeOwn()
    {
        var ownId = SelfPlayerInfo.Instance.PlayerInfo.CorpsId;
        var rank = Clan.RankList.ToList().FindIndex(corps => corps.Id == ownId) + 1;
        return ownId == "" ? Texts.Get("Rank_Corps_None") : Texts.Get("Rank_Corps_Self", rank == 0 ? "?" : rank);
    }
}
