namespace Skirmish.Battle;

public struct TalentChoice
{
    public int OptIdx;
    public TalentTask? Task;
}
