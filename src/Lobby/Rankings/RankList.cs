namespace Skirmish.Lobby;

/// <summary>The best of something, as the server listed them last, with the player himself where he belongs by now.</summary>
public sealed class RankList
{
    /// <summary>The player's own place: 0 when he has nothing to be ranked by, -1 while nobody knows.</summary>
    public int SelfRank { get; private set; } = -1;

    /// <summary>Behind this place nobody is counted.</summary>
    public int Threshold { get; private set; } = int.MaxValue;

    /// <summary>The first one first.</summary>
    public List<RankData> Rows { get; private set; } = [];

    internal double? AskedAt { get; set; }

    private int TopCount { get; set; } = 50;

    internal void Fill(Msg.CSRspGetNumRank rsp)
    {
        (SelfRank, Threshold, TopCount) = (rsp.Rank, (int)rsp.RankThreshold, (int)rsp.RankTopCount);
        Rows =
        [
            .. from item in rsp.Items
               orderby item.Rank
               select new RankData(
                   item.Id, item.UsrName, item.HeadPic, item.HeadPicFrame, item.VipLvl, item.CorpsName, item.MonthCardUser, item.Number),
        ];
    }

    /// <summary>What he has won since counts at once. Others are only overtaken by more, not by as much.</summary>
    internal void Place(RankData self)
    {
        if (self.Para == 0)
            return;
        var at = Rows.FindIndex(row => row.IsSelf);
        if (at < 0 && Rows.Count >= TopCount && Rows[^1].Para >= self.Para)
            return;

        if (at < 0 && Rows.Count < TopCount)
            Rows.Add(self);
        at = at < 0 ? Rows.Count - 1 : at;
        for (; at > 0 && Rows[at - 1].Para < self.Para; at--)
            Rows[at] = Rows[at - 1];
        Rows[at] = self;
        SelfRank = at + 1;
    }
}
