namespace Skirmish.Screens;

/// <summary>A context menu. It closes when a button is clicked.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Popup/UIPopupButtonMenu")]
public sealed class UIPopupButtonMenu : UIMenu<UIPopupButtonMenu>
{
    /// <summary>Placed at the position of the menu.</summary>
    public SceneNode Root;
    public SceneNode BtnRoot;

    /// <summary>Template of a button. Contains a label.</summary>
    public SceneNode BtnTmpl;

    private readonly List<SceneNode> _btns = [];

    /// <param name="pos">In world coordinates, usually the position of the clicked object.</param>
    public static UIPopupButtonMenu Show(Vector3 pos, params ReadOnlySpan<(string Title, Action? Callback)> btns)
    {
        var menu = ShowPopup();
        foreach (var button in menu._btns)
            DestroyNow(button);
        menu._btns.Clear();
        menu.Root.Position = pos;
        foreach (var (title, callback) in btns)
            menu.AddButton(title, callback);
        return menu;
    }

    public void AddButton(string title, Action? callback)
    {
        var node = BtnTmpl.Copy();
        node.SetParent(BtnRoot);
        node.SetActive(true);
        _btns.Add(node);
        if (node.GetBelow<Label>(inactive: true) is { } caption)
            caption.Text = title;
        node.GetOrAdd<Button>().Click.Add(() =>
        {
            Close();
            callback?.Invoke();
        });

        BtnRoot.LocalPosition = Vector3.Zero;
        Arrangement.Run(SceneNode);
        BtnRoot.Rectangle!.KeepOnScreen();
    }
}
