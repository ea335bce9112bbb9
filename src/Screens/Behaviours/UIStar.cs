namespace Skirmish.Screens;

/// <summary>A star that is earned or not.</summary>
public sealed class UIStar : PrefabInstance<UIStar>
{
    public Image ImgIcon;

    // Without both of them the star is black until it is earned.
    public Sprite? SprEnable;
    public Sprite? SprDisable;

    public void SetState(bool enable)
    {
        if (SprEnable && SprDisable)
            ImgIcon.Sprite = enable ? SprEnable : SprDisable;
        else
            ImgIcon.Color = enable ? Color.White : Color.Black;
    }
}
