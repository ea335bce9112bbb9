/*
 * Derives an achievement's state from its progress: assigning CurProg compares it with TargetProg,
 * and UpdateData passes a login record through the same setter.
 */
namespace Skirmish.Lobby;

public enum eAchiState { CanGet, NotReach, IsGot }

/// <summary>An achievement, and the stars that it gives.</summary>
public sealed class AchievementData(AchievementGroupData group, Msg.AchievementData row)
{
    public uint ID => row.Id;
    public Msg.AchievementData BaseData => row;
    public AchievementGroupData Group => group;
    /// <summary>
    /// 0 if the row has no condition or parameter; any progress assigned then counts as reached.
    /// </summary>
    public uint TargetProg { get; } = (uint)(row.Cond?.Para.FirstOrDefault() ?? 0);
    public eAchiState State { get; internal set; } = eAchiState.NotReach;

    /// <summary>Stars of its group, up to and including this achievement.</summary>
    public uint StarCnt { get; internal set; }

    public uint CurProg
    {
        get;
        internal set
        {
            field = value;
            if (TargetProg > value)
                State = eAchiState.NotReach;
            else if (State != eAchiState.IsGot)
                State = eAchiState.CanGet;
        }
    }

    internal void UpdateData(Msg.CSDTAchievementItem data)
    {
        // Set before the progress, because the setter changes a reached target to CanGet unless
        // the state is already IsGot.
        if (data.IsGetAward)
            State = eAchiState.IsGot;
        CurProg = data.CurrTaskProgress;
    }
}
