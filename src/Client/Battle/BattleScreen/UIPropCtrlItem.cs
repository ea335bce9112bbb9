namespace Skirmish.Client;

/// <summary>The items that the player has brought along.</summary>
public sealed class UIPropCtrlItem : UIPlayerCtrlItem
{
    /// <summary>Opens and closes the row of items.</summary>
    public SceneNode BtnNode;
    public SceneNode ItemsRoot;
    public UIPropItemButton[] ItemButtons;

    protected override void OnInitializeContext() => BtnNode.SetActive(false);

    protected override void OnInitializePlayer()
    {
        var props = Player!.PropList;
        for (var i = 0; i < ItemButtons.Length; i++)
        {
            ItemButtons[i].SceneNode.SetActive(i < props.Count);
            if (i < props.Count)
                ItemButtons[i].Init(props[i]);
        }
    }

    protected override void OnLateUpdate() => BtnNode.SetActive(
        Player is { PropList.Count: > 0, RoleEntity: { Unit.UnitState: < UnitState.DieEnd } role } && role == CtrlEntity);

    [Control]
    private void OnClickShowItems() => ItemsRoot.SetActive(!ItemsRoot.ActiveSelf);
}
