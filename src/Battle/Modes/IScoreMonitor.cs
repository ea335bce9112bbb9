namespace Skirmish.Battle;

/// <summary>A mode in which camps have scores.</summary>
public interface IScoreMonitor
{
    int GetCampScore(uint campId);
    void ChangeCampScore(int score, Entity ent);
}
