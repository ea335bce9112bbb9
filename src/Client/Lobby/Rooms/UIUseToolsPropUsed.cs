namespace Skirmish.Client;

/// <summary>A place for a trick that is taken along.</summary>
public sealed class UIUseToolsPropUsed : Component
{
    public Image Icon;

    private Action? _press;

    public void Init(UseItemData? item, Action press)
    {
        _press = press;
        Icon.SceneNode.SetActive(item != null);
        if (item != null)
            Icon.Sprite = IconSpriteManager.Get(IconSpriteType.UseItem, item.BaseData.Id);
    }

    [Control]
    private void OnClick() => _press?.Invoke();
}
