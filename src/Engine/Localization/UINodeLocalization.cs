// Unreachable: the game has one language
namespace Skirmish.Engine;

/// <summary>Shows the nodes for the current language, and hides the others.</summary>
public sealed class UINodeLocalization : Component
{
    public List<LanguageNodeInfo> LanguageNodes = [];

    public void Refresh()
    {
        // Hiding comes first, so that a node listed for several languages ends up visible if the
        // current one is among them.
        foreach (var info in LanguageNodes)
        {
            if (info.Language != Texts.Language)
                SetActive(info, false);
        }
        // If several entries have this language, only the last is activated. Without a match, the
        // listed nodes stay hidden.
        if (LanguageNodes.FindLast(info => info.Language == Texts.Language) is { } current)
            SetActive(current, true);
    }

    protected override void OnCreate()
    {
        Refresh();
        Texts.Changed += Refresh;
    }

    /// <summary>
    /// Otherwise the event would keep calling this component after its destruction.
    /// </summary>
    protected override void OnDestroy() => Texts.Changed -= Refresh;

    private static void SetActive(LanguageNodeInfo info, bool on)
    {
        foreach (var node in info.Nodes)
        {
            if (node)
                node.SetActive(on);
        }
    }
}

[TemplatePart]
public sealed class LanguageNodeInfo
{
    public string Language = "";
    public List<SceneNode> Nodes = [];
}
