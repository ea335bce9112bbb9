namespace Skirmish.Engine;

/// <summary>Shows the text of a key on the label of its node, in the language of the moment.</summary>
public sealed class UILocalization : Component
{
    private ILabel? _label;
    private object?[]? _params;

    [Stored] private string _key = "";

    /// <summary>Words to be replaced in Japanese texts.</summary>
    public bool TagTextReplace;

    public List<TextReplace> Replace = [];

    public string Key
    {
        get => _key;
        set
        {
            if (_key == value)
                return;
            _key = value;
            Refresh();
        }
    }

    /// <summary>Fills the places {0}, {1} and so on of the text.</summary>
    public void SetParams(params object?[] args)
    {
        _params = args;
        Refresh();
    }

    public void Refresh()
    {
        if (_label == null)
            return;
        var text = _key == "" ? "" : Texts.Get(_key);
        if (_params != null)
            text = string.Format(text, _params);
        if (TagTextReplace && Texts.Language == "Japanese")
            text = Replace.Aggregate(text, (now, pair) => pair.Src == "" ? now : now.Replace(pair.Src, pair.Des));
        _label.Text = text;
    }

    protected override void OnStart()
    {
        _label = SceneNode.Get<ILabel>();
        Refresh();
        Texts.Changed += Refresh;
    }

    protected override void OnDestroy() => Texts.Changed -= Refresh;
}

[TemplatePart]
public sealed class TextReplace
{
    public string Src = "";
    public string Des = "";
}
