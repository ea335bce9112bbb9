namespace Skirmish.Client;

/// <summary>Shows news during the login, or the message why the login was rejected.</summary>
[ResourceConfig("UI/Hall/UINotice")]
public sealed class UINotice : UIMenu<UINotice>
{
    public NewsSheet Sheet;

    private bool _needQuit;

    /// <param name="needQuit">True to quit the game when the popup closes.</param>
    public static void Show(IReadOnlyList<NoticeData> datas, bool needQuit = false)
    {
        if (datas.Count == 0)
            return;
        var popup = ShowPopup();
        popup._needQuit = needQuit;
        popup.Sheet.Show(datas);
    }

    protected override void Uninitialize()
    {
        if (_needQuit)
            Display.Window?.Close();
    }

    /// <summary>Shows the next item, or closes the popup after the last one.</summary>
    [Control]
    private void ShowNext()
    {
        if (!Sheet.OpenNext())
            Close();
    }
}
