namespace Skirmish.Client;

/// <summary>Copies the colour of one graphic to others whenever it changes.</summary>
public sealed class GraphicColorFollower : Component
{
    /// <summary>Defaults to the graphic on the same node.</summary>
    [Optional] public Graphic? Src;

    /// <summary>Defaults to all graphics below the node.</summary>
    [Optional] public Graphic[] Targets = [];
    public bool OnlyAlpha;

    private Color? _shown;

    public void Refresh()
    {
        if (!Src)
            return;

        var color = Src.Color;
        _shown = color;
        IEnumerable<Graphic> targets = Targets.Length > 0 ? Targets : SceneNode.GetAllBelow<Graphic>(inactive: true);
        foreach (var target in targets)
            target.Color = OnlyAlpha ? target.Color with { a = color.a } : color;
    }

    protected override void OnCreate()
    {
        if (!Src)
            Src = SceneNode.Get<Graphic>();
    }

    protected override void OnLateUpdate()
    {
        if (Src && Src.Color != _shown)
            Refresh();
    }
}
