namespace Skirmish.Battle;

/// <summary>The kills and the score of a team.</summary>
public class CampInfo : IComparable<CampInfo>
{
    public uint Id;
    public int KillPlayerNumber;
    public int Score;

    public int CompareTo(CampInfo? other) => Id.CompareTo(other?.Id ?? 0);
    public void Reset() => Score = 0;
}
