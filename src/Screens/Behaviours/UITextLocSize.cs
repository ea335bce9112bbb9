namespace Skirmish.Screens;

/// <summary>Changes the font size of a text for certain languages.</summary>
public sealed class UITextLocSize : Component
{
    /// <summary>If null, the label on its own node.</summary>
    [Optional] public Label? Text;
    public LanguageTextSizeInfo[] LanguageNodes = [];

    public void Refresh()
    {
        if (Text && Array.Find(LanguageNodes, static info => info.Language == Texts.Language) is { } current)
            Text.Font = current.FontSize;
    }

    protected override void OnStart()
    {
        if (!Text)
            Text = SceneNode.Get<Label>();
        Refresh();
        Texts.Changed += Refresh;
    }

    protected override void OnDestroy() => Texts.Changed -= Refresh;

    [TemplatePart]
    public sealed class LanguageTextSizeInfo
    {
        public string Language = "";
        public int FontSize;
    }
}
