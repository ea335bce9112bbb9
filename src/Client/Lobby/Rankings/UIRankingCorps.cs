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
        ObjNobody.SetActive(Clan.RankList.Count == 0 && Clan.RankListUpdateCallback.RaiseCount > 0);
        TxtSelfRank.Text = DescribeOwn();
    }

    private static string DescribeOwn()
    {
        var (ownId, best) = (SelfPlayerInfo.Instance.PlayerInfo.CorpsId, Clan.RankList);
        if (ownId == "")
            return Texts.Get("Rank_Corps_None");

        // The list only contains the best clans, and is empty until it arrives.
        if (best.Count == 0)
            return "";
        var rank = best.ToList().FindIndex(corps => corps.Id == ownId) + 1;
        return rank > 0 ? Texts.Get("Rank_Corps_Self", rank) : Texts.Get("Rank_Corps_Out", best.Count);
    }
}
