namespace Skirmish.Engine;

/// <summary>Named layouts, which define the positions and the visibility of several nodes.</summary>
public sealed class Layouts : Component
{
    public List<Layout> All = [];

    private Layout? _current;

    /// <summary>The current layout. Setting it to the same name again, or to an unknown one, has no effect.</summary>
    public string? CurrentLayoutName
    {
        get => _current?.Name;
        set
        {
            if (value != null && value != CurrentLayoutName)
                Apply(value);
        }
    }

    /// <summary>Applies a layout. Returns false if it does not exist.</summary>
    public bool Apply(string name)
    {
        if (All.Find(layout => layout.Name == name) is not { } layout)
            return false;
        _current = layout;
        ReloadLayout();
        return true;
    }

    /// <summary>Applies the current layout again, if other code has moved the nodes.</summary>
    public void ReloadLayout() => _current?.Apply();
}

[TemplatePart]
public sealed class Layout
{
    public string Name = "";
    public SceneNode[] Nodes = [];

    /// <summary>The position of each node in the format of templates, or "off" to hide it.</summary>
    public string[] Places = [];

    internal void Apply()
    {
        for (var i = 0; i < Nodes.Length; i++)
        {
            var shown = Places[i] != "off";
            Nodes[i].SetActive(shown);
            if (shown)
                RectPlacement.Parse(Places[i]).Apply(Nodes[i].GetOrAdd<Rectangle>());
        }
    }
}
