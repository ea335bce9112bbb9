namespace Skirmish.Battle;

/// <content>The props that the player brings into the battle. Each has a limited number of uses.</content>
public partial class BattlePlayer
{
    private const int PropUseIntervalMs = 2000;

    /// <summary>Called with the player and the id of the prop.</summary>
    public Action<BattlePlayer, uint>? UsePropItemCallback;

    /// <summary>Called with the record id of an item that the player's entity has collected. Raised by the item.</summary>
    public Action<uint>? CollectItemCallback;

    public List<PropItemData> PropList { get; } = [];

    /// <summary>Does nothing if the player is dead, has no uses left or has just used the prop.</summary>
    public void TryUsePropItem(uint id)
    {
        if (RoleEntity is not { Unit.IsAlive: true } role || FindProp(id) is not { LeftCnt: > 0 } prop)
            return;

        if (prop.LastUseFrame != 0 && Context.FrameSynchr.MsSince(prop.LastUseFrame) < PropUseIntervalMs)
            return;

        prop.LeftCnt--;
        prop.LastUseFrame = CurrentFrame;
        FunctionManager.ExecFunction(prop.ItemRes!.Functions, Context, role, role);
        UsePropItemCallback.Raise(this, id);
    }

    private PropItemData? FindProp(uint id)
    {
        foreach (var prop in PropList)
        {
            if (prop.Id == id && prop.ItemRes != null)
                return prop;
        }

        return null;
    }

    private void BuildPropList(BattlePlayerData data)
    {
        foreach (var (_, item) in data.PropList)
        {
            var prop = new PropItemData { Id = item.Id, LeftCnt = (int)item.Count, PropData = Tables.GetPropData(item.Id) };
            PropList.Add(prop);
            if (prop.PropData is not { } res)
                continue;

            prop.LeftCnt = Math.Min(prop.LeftCnt, (int)res.MaxUseCount);
            prop.ItemRes = ComBase.GetComMeta<ResItem>(res.EffectId);
        }
    }
}
