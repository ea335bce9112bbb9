namespace Skirmish.Engine;

/// <summary>Shows a localized text on the label of its node. Updates it when the language changes.</summary>
public sealed class UILocalization : Component
{
    private ILabel? _label;
    private object?[]? _params;

    [Stored] private string _key = "";

    /// <summary>If true, applies the replacements to Japanese texts.</summary>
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

    /// <summary>Sets the values for the placeholders {0}, {1} and so on.</summary>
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
            text = Replace.Aggregate(text, (result, pair) => pair.Src == "" ? result : result.Replace(pair.Src, pair.Des));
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
