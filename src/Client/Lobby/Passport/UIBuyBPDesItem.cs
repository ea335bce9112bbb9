namespace Skirmish.Client;

/// <summary>A line in the description of the golden passport.</summary>
public sealed class UIBuyBPDesItem : Component
{
    public Image ImgTag;
    public Image ImgSign;
    public Label TxtDes;

    // The icons for items that must still be earned, and for those available immediately.
    public Sprite?[] SprSigns = [];

    /// <param name="bTag">True if the item is available immediately. Null hides the icon.</param>
    public void Init(bool? bTag, string des)
    {
        ImgTag.SceneNode.SetActive(bTag != null);
        ImgTag.Color = bTag == true ? Theme.Moss : Theme.Pencil;
        ImgSign.Sprite = SprSigns[bTag == true ? 1 : 0];
        TxtDes.Text = des;
    }
}
