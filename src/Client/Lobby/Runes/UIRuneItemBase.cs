namespace Skirmish.Client;

/// <summary>A charm icon. Pressing it shows a description.</summary>
public sealed class UIRuneItemBase : Component
{
    public Image ImgIcon;
    public Label TxtName;
    [Optional] public Image? Frame;

    private RuneData _data;

    public void Init(RuneData rune)
    {
        _data = rune;
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.RuneIcon, rune.ID);
        TxtName.Text = rune.Name;
        if (Frame)
            Rarity.Of(rune.Quality).Frame(Frame);
    }

    [Control]
    private void OnPressed() =>
        UIPopupTips.ShowItem(SceneNode, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { (int)_data.ID } });
}
