namespace Skirmish.Client;

/// <summary>A frame for whoever did most of something in a season.</summary>
public sealed class UISeasonFamousPlayerItem : Component
{
    public Label Title;
    public PlayerView Player;

    /// <summary>How much it was, or that nobody did it.</summary>
    public Label Desc;

    /// <param name="typeId">Of the title, from 1.</param>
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
