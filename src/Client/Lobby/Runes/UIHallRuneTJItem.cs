namespace Skirmish.Client;

/// <summary>A level or a step of the league, and the charms that can be found from there on.</summary>
public sealed class UIHallRuneTJItem : Component
{
    public Label TxtTitle;
    public RowList Runes;

    /// <summary>The player is not there yet.</summary>
    public SceneNode ObjUnreached;

    public void Init(string title, bool isReached, List<RuneData> runes)
    {
        TxtTitle.Text = title;
        ObjUnreached.SetActive(!isReached);
        Runes.Fill(runes, (UIRuneItemBase item, RuneData rune) => item.Init(rune));
    }
}
