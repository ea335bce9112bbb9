namespace Skirmish.Battle;

public class ResCtrlArea : ICheckedRecord
{
    public long Raidus = 3_000_000;

    /// <summary>The time for a capture with one player, with two players and so on.</summary>
    public int[] OccupyTimeMs = [];
    public int StopOccupyDelayMs = 3000;
    public int CtrlTimeMs = 20_000;

    public IEnumerable<string> FindProblems()
    {
        if (OccupyTimeMs.Length == 0)
            yield return "OccupyTimeMs is empty";
    }
}
