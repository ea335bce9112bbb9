namespace Skirmish.Client;

/// <summary>The item that the player has picked up and can use.</summary>
public sealed class UIPlayerPropPackageCtrlItem : UIPlayerCtrlItem
{
    public SceneNode PropIconNode;
    public Image PropIcon;

    private ComPropPackage? _propPackage;

    protected override void OnInitializeContext() => RefreshPropIcon();

    protected override void OnInitializeCtrlEntity()
    {
        _propPackage = CtrlEntity!.GetComponent<ComPropPackage>();
        _propPackage?.PropChangeCallback += RefreshPropIcon;
        RefreshPropIcon();
    }

    protected override void OnUninitializeCtrlEntity()
    {
        _propPackage?.PropChangeCallback -= RefreshPropIcon;
        _propPackage = null;
        RefreshPropIcon();
    }

    public void UseProp()
    {
        if (PropIconNode.ActiveSelf)
            OnClickProp();
    }

    [Control]
    private void OnClickProp() => FrameCommandHelper.SendHostCommand<CommandProp>();

    private void RefreshPropIcon()
    {
        var prop = _propPackage?.PropList is [var first, ..] ? ComBase.GetComMeta<ResPropItem>(first.PropId) : null;
        PropIconNode.SetActive(prop != null);
        if (prop != null)
            PropIcon.Sprite = IconSpriteManager.Get(IconSpriteType.PropIcon, prop.IconId);
    }
}
