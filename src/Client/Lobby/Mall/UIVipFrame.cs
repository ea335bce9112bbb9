namespace Skirmish.Client;

/// <summary>The player's portrait in the frame of a VIP level.</summary>
public sealed class UIVipFrame : Component
{
    public Image Portrait;
    public Image Frame;
    public Label TxtLv;

    /// <summary>Marks the player's current level in a list of levels.</summary>
    public SceneNode ObjCur;

    public void Show(uint level, bool isMarked)
    {
        Portrait.Sprite = IconSpriteManager.Get(IconSpriteType.PlayerPortrait, SelfPlayerInfo.Instance.PlayerInfo.PortraitId);
        Frame.Sprite = VipLevels.FrameOf(level);
        TxtLv.Text = $"VIP {level}";
        ObjCur.SetActive(isMarked);
    }
}
