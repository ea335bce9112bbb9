namespace Skirmish.Lobby;

/// <summary>A tier of ranked players.</summary>
public sealed class DanData(Msg.CupData row)
{
    public uint DanLv => row.Cup;

    /// <summary>The tier's row of the table. Not to be written.</summary>
    public Msg.CupData BaseData => row;

    /// <summary>What its players begin the next season with.</summary>
    public uint ResetScore => row.SeasonResetScore;

    /// <summary>The runes that open here, by their ids.</summary>
    public IEnumerable<uint> UnlockRunes => Tables.ReadRunes(row.Info).Select(rune => rune.Id);

    /// <summary>How much of the way to the next step a score has come, from 0 to 1.</summary>
    public float GetShare(uint score) => Tables.GetDan(DanLv + 1) is { } next && next.Score > row.Score
        ? Math.Clamp(((float)score - row.Score) / (next.Score - row.Score), 0, 1) : 1;

    /// <summary>How many runes of this quality a player may ask his friends for.</summary>
    public uint GetCanBlagCount(Msg.CRYSTALQUALITY quality) =>
        row.QualityRequest.FirstOrDefault(request => request.Quality == quality)?.Count ?? 0;

    /// <summary>And how many he may give a day.</summary>
    public uint GetCanGiveCount(Msg.CRYSTALQUALITY quality) =>
        row.QualityDayCount.FirstOrDefault(gift => gift.Quality == quality)?.Count ?? 0;
}
