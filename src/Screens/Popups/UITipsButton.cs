namespace Skirmish.Screens;

/// <summary>Shows an explanation when its button is clicked.</summary>
public sealed class UITipsButton : Component
{
    /// <summary>The object that the tooltip belongs to. If null, the button itself.</summary>
    [Optional] public SceneNode? Node;
    public eTipsPos Pos = eTipsPos.Below;

    // Text keys. For a dialog, the content can also be the prefix of several texts.
    public string Title = "";
    public string Content = "";

    /// <summary>If true, shows a dialog instead of a tooltip.</summary>
    public bool ShowDialog;

    protected override void OnStart() => SceneNode.GetOrAdd<Button>().Click.Add(OnClick);

    private void OnClick()
    {
        var (title, content) = (Texts.Get(Title), Texts.Get(Content));
        if (!ShowDialog)
            UIPopupTips.ShowItem(Node ? Node : SceneNode, title, content, Pos);
        else if (content == "")
            UIPopupTipsDialog.ShowLocalized(title, Content);
        else
            UIPopupTipsDialog.Show(title, content);
    }
}
