namespace Skirmish.Screens;

/// <summary>Explains something when its button is clicked.</summary>
public sealed class UITipsButton : Component
{
    /// <summary>What the explanation stands beside; none: the button.</summary>
    [Optional] public SceneNode? Node;
    public eTipsPos Pos = eTipsPos.Below;

    // Keys of texts. The content may also be the prefix of several, for a dialog.
    public string Title = "";
    public string Content = "";

    /// <summary>Shows a dialog to read, not a small box.</summary>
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
