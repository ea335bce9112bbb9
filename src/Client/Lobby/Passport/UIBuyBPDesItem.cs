namespace Skirmish.Client;

/// <summary>Something that comes with a pass.</summary>
public sealed class UIBuyBPDesItem : Component
{
    public Image ImgTag;
    public Image ImgSign;
    public Label TxtDes;

    // For what is missing, and for what he has at once.
    public Sprite?[] SprSigns = [];

    /// <param name="bTag">At once; null for no mark.</param>
    public void Init(bool? bTag, string des)
    {
        ImgTag.SceneNode.SetActive(bTag != null);
        ImgTag.Color = bTag == true ? Theme.Moss : Theme.Pencil;
        ImgSign.Sprite = SprSigns[bTag == true ? 1 : 0];
        TxtDes.Text = des;
    }
}
