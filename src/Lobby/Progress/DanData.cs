namespace Skirmish.Lobby;

/// <summary>A dan: a tier of the ranked league.</summary>
public sealed class DanData(Msg.CupData row)
{
    public uint DanLv => row.Cup;

    /// <summary>The row of the table. Must not be modified.</summary>
    public Msg.CupData BaseData => row;

    /// <summary>The score with which its players start the next season.</summary>
    public uint ResetScore => row.SeasonResetScore;

    /// <summary>IDs of the runes that this tier unlocks.</summary>
    public IEnumerable<uint> UnlockRunes => Tables.ReadRunes(row.Info).Select(rune => rune.Id);

    /// <summary>The progress of a score towards the next tier, from 0 to 1.</summary>
    public float GetProgress(uint score) => Tables.GetDan(DanLv + 1) is { } next && next.Score > row.Score
        ? Math.Clamp(((float)score - row.Score) / (next.Score - row.Score), 0, 1) : 1;

    /// <summary>Number of runes of this quality that a player may request from friends.</summary>
    public uint GetCanBlagCount(Msg.CRYSTALQUALITY quality) =>
        row.QualityRequest.FirstOrDefault(request => request.Quality == quality)?.Count ?? 0;

    /// <summary>Number of runes of this quality that a player may give away per day.</summary>
    public uint GetCanGiveCount(Msg.CRYSTALQUALITY quality) =>
        row.QualityDayCount.FirstOrDefault(gift => gift.Quality == quality)?.Count ?? 0;
}
