namespace Skirmish.Client;

/// <summary>The items that the player has brought into the battle. Items found on the map are displayed elsewhere.</summary>
public sealed class UIPropCtrlItem : UIPlayerCtrlItem
{
    /// <summary>Shows and hides the row of items.</summary>
    public SceneNode BtnNode;
    public SceneNode ItemsRoot;
    public UIPropItemButton[] ItemButtons;

    // Items whose use was requested by this client. After a reconnect, the battle replays earlier uses, which must not be reported again.
    private readonly List<uint> _requested = [];

    protected override void OnInitializeContext() => BtnNode.SetActive(false);

    protected override void OnInitializePlayer()
    {
        _requested.Clear();
        Player!.UsePropItemCallback += OnUsed;
        var props = Player.PropList;
        for (var i = 0; i < ItemButtons.Length; i++)
        {
            ItemButtons[i].SceneNode.SetActive(i < props.Count);
            if (i < props.Count)
                ItemButtons[i].Init(props[i], Use);
        }
    }

    protected override void OnUninitializePlayer() => Player!.UsePropItemCallback -= OnUsed;

    protected override void OnLateUpdate() => BtnNode.SetActive(
        Player is { PropList.Count: > 0, RoleEntity: { Unit.UnitState: < UnitState.DieEnd } role } && role == CtrlEntity);

    private void Use(uint id)
    {
        if (FrameCommandHelper.SendHostCommand<CommandUseItem>(use => use.ItemId = id))
            _requested.Add(id);
    }

    private void OnUsed(BattlePlayer player, uint id)
    {
        if (_requested.Remove(id) && BattleState.IsNetworkBattle)
            UseItemMgr.Instance.RepUseProp(id, player.Context.BattleId);
    }

    [Control]
    private void OnClickShowItems() => ItemsRoot.SetActive(!ItemsRoot.ActiveSelf);
}
