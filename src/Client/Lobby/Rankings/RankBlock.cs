namespace Skirmish.Client;

/// <summary>One of the first three, on his block.</summary>
public sealed class RankBlock : Component
{
    public Image Portrait;
    public Label TxtName;
    public Label TxtValue;

    public void Show(RankEntry? entry)
    {
        Portrait.SceneNode.SetActive(entry != null);
        TxtName.Text = entry?.Data.Nickname ?? "";
        TxtValue.Text = entry == null ? "" : Util.NumberToString(entry.Data.Para);
        if (entry != null)
            Util.SetPortraitContent(Portrait, entry.Data.PortraitId);
    }
}
