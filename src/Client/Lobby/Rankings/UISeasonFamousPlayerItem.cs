namespace Skirmish.Client;

/// <summary>The player who was best in one category of a season.</summary>
public sealed class UISeasonFamousPlayerItem : Component
{
    public Label Title;
    public PlayerView Player;

    /// <summary>The value, or a note that there is none.</summary>
    public Label Desc;

    /// <param name="typeId">Number of the category, starting at 1.</param>
    public void Init(int typeId, Msg.CSDTPlayerValue? best)
    {
        Title.Text = Texts.Get($"FamousPlayerTitle_{typeId}");
        Player.SceneNode.SetActive(best != null);
        if (best != null)
            Player.Show(best.Id);
        Desc.Text = best == null ? Texts.Get("HallOfFame_NoData")
            : $"{Texts.Get($"FamousPlayerDesc_{typeId}")}: {best.Value} {Texts.Get($"FamousPlayerUnit_{typeId}")}";
    }
}
