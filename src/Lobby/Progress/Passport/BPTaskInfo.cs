namespace Skirmish.Lobby;

/// <summary>A task that gives medals for the passport.</summary>
/// <param name="unlockDate">When a weekly task begins. Other tasks have already begun.</param>
public sealed class BPTaskInfo(Msg.BattleStageTaskData row, DateTime unlockDate) : Goal(row.Id, row.Desc, row.Unit, row.Cond)
{
    public Msg.BattleStageTaskData BaseData => row;
    public DateTime UnlockDate => unlockDate;
    public bool IsOfWeek => row.Index != 0;
    public long Medals => Item.Sum(row.Awards, Msg.ITEMTYPE.Medal);
}
