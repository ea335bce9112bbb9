namespace Skirmish.Client;

/// <summary>The background of the lobby screens.</summary>
[ResourceConfig("UI/Hall/UIHallBg")]
public sealed class UIHallBg : UIMenu<UIHallBg>
{
    /// <summary>Darkens the background.</summary>
    [Optional] public Image? BlackMask;

    public void SetBgMask(bool mask)
    {
        if (BlackMask)
            BlackMask.SceneNode.SetActive(mask);
    }
}
