namespace Skirmish.Client;

/// <summary>The town's news, shown at the sign-in, or the reason why it was refused.</summary>
[ResourceConfig("UI/Hall/UINotice")]
public sealed class UINotice : UIMenu<UINotice>
{
    public NewsSheet Sheet;

    private bool _needQuit;

    /// <param name="needQuit">Closing them ends the game.</param>
    public static void Show(IReadOnlyList<NoticeData> datas, bool needQuit = false)
    {
        if (datas.Count == 0)
            return;
        var board = ShowPopup();
        board._needQuit = needQuit;
        board.Sheet.Show(datas);
    }

    protected override void Uninitialize()
    {
        if (_needQuit)
            Display.Window?.Close();
    }

    /// <summary>The next one, and after the last one the end.</summary>
    [Control]
    private void ShowNext()
    {
        if (!Sheet.OpenNext())
            Close();
    }
}
