namespace Skirmish.Screens;

/// <summary>A text that can contain a link to a web page. The link is shown as a button below the text.</summary>
public sealed class LinkedText : Component
{
    public Label Content;
    public SceneNode ObjHyper;
    public Label TxtHyper;

    private string _url = "";

    public void Show(string text)
    {
        Content.Text = Utility.GetUrl(text, out _url, out var label, remove: true);
        TxtHyper.Text = label;
        ObjHyper.SetActive(_url != "");
    }

    [Control] private void OnClickHyper() => Browser.Open(_url);
}
