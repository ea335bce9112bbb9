namespace Skirmish.Lobby;

/// <summary>A ranking from the server, in which the player's own entry is kept up to date.</summary>
public sealed class RankList
{
    /// <summary>0 if the player has no score, -1 if the rank is unknown.</summary>
    public int SelfRank { get; private set; } = -1;

    /// <summary>Players below this rank are not ranked.</summary>
    public int Threshold { get; private set; } = int.MaxValue;

    /// <summary>Best player first.</summary>
    public List<RankData> Rows { get; private set; } = [];

    /// <summary>False until the server has sent the ranking.</summary>
    public bool HasArrived { get; private set; }

    internal double? RequestTime { get; set; }

    private int TopCount { get; set; } = 50;

    internal void Fill(Msg.CSRspGetNumRank rsp)
    {
        (SelfRank, Threshold, TopCount, HasArrived) = (rsp.Rank, (int)rsp.RankThreshold, (int)rsp.RankTopCount, true);
        Rows =
        [
            .. from item in rsp.Items
               orderby item.Rank
               select new RankData(
                   item.Id, item.UsrName, item.HeadPic, item.HeadPicFrame, item.VipLvl, item.CorpsName, item.MonthCardUser, item.Number),
        ];
    }

    /// <summary>Moves the player's own entry to the rank for its current value. Equal values do not overtake other players.</summary>
    internal void UpdateSelf(RankData self)
    {
        if (!HasArrived || self.Para == 0)
            return;
        var index = Rows.FindIndex(row => row.IsSelf);
        if (index < 0 && Rows.Count >= TopCount && Rows[^1].Para >= self.Para)
            return;

        if (index < 0 && Rows.Count < TopCount)
            Rows.Add(self);
        index = index < 0 ? Rows.Count - 1 : index;
        for (; index > 0 && Rows[index - 1].Para < self.Para; index--)
            Rows[index] = Rows[index - 1];
        Rows[index] = self;
        SelfRank = index + 1;
    }
}
