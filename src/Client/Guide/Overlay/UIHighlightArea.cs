namespace Skirmish.Client;

/// <summary>
/// Darkens the screen except for the highlighted nodes, and follows them if they move. Can limit input to one node. The skip button
/// always works.
/// </summary>
[ResourceConfig("UI/Guide/UIHighlightArea")]
public sealed class UIHighlightArea : PrefabSingleton<UIHighlightArea>
{
    public Spotlight Shade;

    private readonly List<(SceneNode Node, bool Flash)> _areas = [];
    private SceneNode? _inputArea;

    /// <summary>True if a popup has opened above the highlighted screen. The player has to close it first.</summary>
    public static bool IsCovered => HasInstance && Instance.CoveringPopup;

    private SceneNode? CoveringPopup
    {
        get
        {
            var top = UIPopupManager.Instance.PopupList.LastOrDefault(static popup => popup is not UIPortraitDialog) as Component;
            var highlighted = _areas.Select(static area => area.Node).Append(_inputArea);
            return top && !highlighted.Any(node => node && node.IsBelow(top.SceneNode)) ? top.SceneNode : null;
        }
    }

    /// <summary>Creates the overlay, or resets an existing one.</summary>
    public static UIHighlightArea Show()
    {
        // Draw it behind the texts of the guide.
        CreateInstance(UIGuideRoot.Instance.SceneNode);
        Instance.SceneNode.Index = 0;
        Instance._areas.Clear();
        Instance._inputArea = null;
        return Instance;
    }

    public void AddArea(SceneNode node, bool flash) => _areas.Add((node, flash));

    public void SetInputLimit(SceneNode? inputArea) => _inputArea = inputArea;

    protected override void Initialize() => Pointers.Filter += AcceptsInput;

    protected override void Uninitialize() => Pointers.Filter -= AcceptsInput;

    protected override void OnLateUpdate()
    {
        Shade.Enabled = !CoveringPopup;
        Shade.Holes.Clear();
        foreach (var (node, flash) in _areas)
        {
            if (node && node.Active && node.Rectangle)
                Shade.Holes.Add((GetArea(node.Rectangle), flash));
        }
    }

    private Rect GetArea(Rectangle highlighted)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        highlighted.GetWorldCorners(corners);
        var toShade = Shade.SceneNode.ToLocal;
        return Rectangles.Between(Vector3.Transform(corners[0], toShade).Flat, Vector3.Transform(corners[2], toShade).Flat);
    }

    private bool AcceptsInput(SceneNode node) =>
        !Enabled || !_inputArea || node.IsBelow(_inputArea) || UIGuideRoot.IsSkipButton(node)
        || (CoveringPopup is { } popup && node.IsBelow(popup));
}
