namespace Skirmish.Client;

/// <summary>The player has too little of something: lists the screens where there is more.</summary>
[ResourceConfig("UI/Popup/UIPopupSkip")]
public sealed class UIPopupSkip : UIMenu<UIPopupSkip>
{
    public Label TxtTitle;
    public Image ImgToken;
    public RowList Items;

    /// <summary>False for what nobody can point to.</summary>
    public static bool ShowPopupSkip(Msg.ITEMTYPE type)
    {
        if (GlobalConfig.Instance.GetNotEnoughSkip(type) is not { Length: > 0 } ways)
            return false;
        ShowPopup().Init(type, ways);
        return true;
    }

    private void Init(Msg.ITEMTYPE type, SkipUI[] ways)
    {
        TxtTitle.Text = Texts.Get(Holding.Of(type)?.Shortage ?? "NotEnough");
        ImgToken.Sprite = IconSpriteManager.Get(IconSpriteType.Token, (uint)type);
        Items.Fill(ways, (UIPopupSkipItem item, SkipUI way) => item.Init(way));
    }
}
