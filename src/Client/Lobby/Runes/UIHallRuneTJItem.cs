namespace Skirmish.Client;

/// <summary>A player level or league rank, with the charms that it unlocks.</summary>
public sealed class UIHallRuneTJItem : Component
{
    public Label TxtTitle;
    public RowList Runes;

    /// <summary>Shown if the player has not reached it yet.</summary>
    public SceneNode ObjUnreached;

    public void Init(string title, bool isReached, List<RuneData> runes)
    {
        TxtTitle.Text = title;
        ObjUnreached.SetActive(!isReached);
        Runes.Fill(runes, (UIRuneItemBase item, RuneData rune) => item.Init(rune));
    }
}
