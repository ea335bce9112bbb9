namespace Skirmish.Lobby;

/// <summary>A ranking from the server, in which the player's own entry is kept up to date.</summary>
public sealed class RankList
{
    /// <summary>0 if the player has nothing to be ranked by, -1 if the rank is unknown.</summary>
    public int SelfRank { get; private set; } = -1;

    /// <summary>Players below this rank are not ranked.</summary>
    public int Threshold { get; private set; } = int.MaxValue;

    /// <summary>Best player first.</summary>
    public List<RankData> Rows { get; private set; } = [];

    internal double? RequestTime { get; set; }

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

    /// <summary>Moves the player's own entry to the rank for its current value. Equal values do not overtake other players.</summary>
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
