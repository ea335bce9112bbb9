namespace Skirmish.Client;

/// <summary>Something that comes with a pass.</summary>
public sealed class UIBuyBPDesItem : Component
{
    public Image ImgTag;
    public Label TxtDes;

    /// <param name="bTag">At once.</param>
    public void Init(bool bTag, string des)
    {
        ImgTag.Color = bTag ? Theme.Moss : Theme.Pencil;
        TxtDes.Text = des;
    }
}
