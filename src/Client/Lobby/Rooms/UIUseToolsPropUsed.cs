namespace Skirmish.Client;

/// <summary>A slot for an equipped trick (usable item).</summary>
public sealed class UIUseToolsPropUsed : Component
{
    public Image Icon;

    /// <summary>The remaining number. It may be 0 after a battle.</summary>
    public Label PropNum;

    private UseItemData? _item;
    private Action? _press;

    /// <param name="isOffered">True while the player chooses the trick to replace. The slot shakes.</param>
    public void Init(UseItemData? item, Action press, bool isOffered = false)
    {
        (_item, _press) = (item, press);
        Icon.SceneNode.SetActive(item != null);
        SlotAnimation.Shake(SceneNode, isOffered);
        if (item == null)
            return;
        Icon.Sprite = IconSpriteManager.Get(IconSpriteType.UseItem, item.BaseData.Id);
        PropNum.Text = $"{item.Count}";
    }

    public void Explain()
    {
        if (_item != null)
            UIPopupTips.ShowItem(SceneNode, _item.BaseData.Name, _item.BaseData.Desc, eTipsPos.Below);
    }

    [Control]
    private void OnClick() => _press?.Invoke();
}
