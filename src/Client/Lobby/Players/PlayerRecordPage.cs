namespace Skirmish.Client;

/// <summary>A profile page with statistics, in total and by game type.</summary>
public abstract class PlayerRecordPage : PlayerInfoPage
{
    public RowList Figures;
    [Optional] public RowList? Modes;

    protected static string Percent(double fraction) => $"{fraction * 100:F2}%";

    /// <param name="figures">Text keys and values.</param>
    protected void ShowFigures(params IEnumerable<(string Key, object Value)> figures) => Figures.Fill(
        figures, (UIKeyValue row, (string Key, object Value) figure) =>
            (row.Key.Text, row.Value.Text) = (Texts.Get(figure.Key), $"{figure.Value}"));

    protected void ShowModes(IEnumerable<GameMode> modes, Func<GameMode, PlayerModeInfo> find) =>
        Modes!.Fill(modes, (PlayerModeRow row, GameMode mode) => row.Show(mode, find(mode)));
}
