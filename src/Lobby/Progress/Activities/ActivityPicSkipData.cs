namespace Skirmish.Lobby;

public enum eActivitySkipType { Unknown, SpcAct_1, GeneralAct, WLA, RankingMatch, MLA, NewPvp }

/// <summary>A picture in an activity that leads to a screen.</summary>
public sealed class ActivityPicSkipData(eActivitySkipType skipType, string? picRes)
{
    public eActivitySkipType SkipType => PicRes == "" ? eActivitySkipType.Unknown : skipType;

    // Empty if the name has other characters than letters, digits, "_" and "-", because it becomes part of a path.
    public string PicRes { get; } =
        picRes != null && picRes.All(letter => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-') ? picRes : "";
    public string PicPath => $"Lobby/{PicRes}";
}
