namespace Skirmish.Screens;

/// <summary>A star that is either earned or not.</summary>
public sealed class UIStar : PrefabInstance<UIStar>
{
    public Image ImgIcon;

    // If one of them is missing, a star that is not earned is black.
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
