/*
 * Works out the state of a star award from the current star count; IsGot is only ever set from
 * outside, through the internal setter.
 */
namespace Skirmish.Lobby;

/// <summary>The award for a number of stars.</summary>
public sealed class AchievementStageData(Msg.AchievementAwardData row)
{
    public Msg.AchievementAwardData BaseData => row;
    public uint NeedStarCnt => row.Star;
    public eAchiState State { get; internal set; } = eAchiState.NotReach;

    internal void Update(uint curStarCnt)
    {
        // Checked first, so a count below the threshold resets even a collected award.
        if (curStarCnt < NeedStarCnt)
            State = eAchiState.NotReach;
        else if (State != eAchiState.IsGot)
            State = eAchiState.CanGet;
    }
}
