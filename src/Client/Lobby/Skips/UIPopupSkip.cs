namespace Skirmish.Client;

/// <summary>Lists the screens where the player can get more of a missing currency or item.</summary>
[ResourceConfig("UI/Popup/UIPopupSkip")]
public sealed class UIPopupSkip : UIMenu<UIPopupSkip>
{
    public Label TxtTitle;
    public Image ImgToken;
    public RowList Items;

    /// <summary>Returns false if there is no such screen.</summary>
    public static bool ShowPopupSkip(Msg.ITEMTYPE type)
    {
        if (GlobalConfig.Instance.GetNotEnoughSkip(type) is not { Length: > 0 } targets)
            return false;
        ShowPopup().Init(type, targets);
        return true;
    }

    private void Init(Msg.ITEMTYPE type, SkipUI[] targets)
    {
        TxtTitle.Text = Texts.Get(ItemStorage.Of(type)?.Shortage ?? "NotEnough");
        ImgToken.Sprite = IconSpriteManager.Get(IconSpriteType.Token, (uint)type);
        Items.Fill(targets, (UIPopupSkipItem item, SkipUI target) => item.Init(target));
    }
}
