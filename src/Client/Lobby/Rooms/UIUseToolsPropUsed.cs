namespace Skirmish.Client;

/// <summary>A place for a trick that is taken along.</summary>
public sealed class UIUseToolsPropUsed : Component
{
    public Image Icon;

    private UseItemData? _item;
    private Action? _press;

    public void Init(UseItemData? item, Action press)
    {
        (_item, _press) = (item, press);
        Icon.SceneNode.SetActive(item != null);
        if (item != null)
            Icon.Sprite = IconSpriteManager.Get(IconSpriteType.UseItem, item.BaseData.Id);
    }

    public void Explain()
    {
        if (_item != null)
            UIPopupTips.ShowItem(SceneNode, _item.BaseData.Name, _item.BaseData.Desc, eTipsPos.Below);
    }

    [Control]
    private void OnClick() => _press?.Invoke();
}
