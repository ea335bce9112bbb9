namespace Skirmish.Battle;

/// <content>Props that the player brings, each with a limited number of uses.</content>
public partial class BattlePlayer
{
    private const int PropUseIntervalMs = 2000;

    /// <summary>The player and the prop.</summary>
    public Action<BattlePlayer, uint>? UsePropItemCallback;

    /// <summary>The item that the player's entity collected; raised by the item.</summary>
    public Action<uint>? CollectItemCallback;

    public List<PropItemData> PropList { get; } = [];

    /// <summary>Nothing happens while the player is dead, has none left or used it a moment ago.</summary>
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
