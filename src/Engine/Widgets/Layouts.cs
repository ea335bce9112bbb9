namespace Skirmish.Engine;

/// <summary>Named arrangements of nodes. Each says where some of them lie, or that they are hidden.</summary>
public sealed class Layouts : Component
{
    public List<Layout> All = [];

    private Layout? _current;

    /// <summary>The arrangement in force. Naming it again, or one that is missing, changes nothing.</summary>
    public string? CurrentLayoutName
    {
        get => _current?.Name;
        set
        {
            if (value != null && value != CurrentLayoutName)
                Apply(value);
        }
    }

    /// <summary>Moves the nodes to where this arrangement has them; false if there is none of this name.</summary>
    public bool Apply(string name)
    {
        if (All.Find(layout => layout.Name == name) is not { } layout)
            return false;
        _current = layout;
        ReloadLayout();
        return true;
    }

    /// <summary>Puts everything back that others have moved.</summary>
    public void ReloadLayout() => _current?.Apply();
}

[TemplatePart]
public sealed class Layout
{
    public string Name = "";
    public SceneNode[] Nodes = [];

    /// <summary>A place as templates write it, or "off", for each of the nodes.</summary>
    public string[] Places = [];

    internal void Apply()
    {
        for (var i = 0; i < Nodes.Length; i++)
        {
            var shown = Places[i] != "off";
            Nodes[i].SetActive(shown);
            if (shown)
                Place.Parse(Places[i]).Apply(Nodes[i].GetOrAdd<Rectangle>());
        }
    }
}
