namespace Skirmish.Client;

/// <summary>What lies behind the screens of the lobby.</summary>
[ResourceConfig("UI/Hall/UIHallBg")]
public sealed class UIHallBg : UIMenu<UIHallBg>
{
    /// <summary>Dims it.</summary>
    [Optional] public Image? BlackMask;

    public void SetBgMask(bool mask)
    {
        if (BlackMask)
            BlackMask.SceneNode.SetActive(mask);
    }
}
