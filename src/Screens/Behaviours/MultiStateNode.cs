namespace Skirmish.Screens;

/// <summary>Shows the nodes of one of several states, and gives graphics the colours that they have in it.</summary>
public sealed class MultiStateNode : Component
{
    public StateInfo[] States = [];
    public int DefaultState;

    private SceneNode[] _nodes = [];

    /// <summary>-1 until one is chosen.</summary>
    public int StateIndex
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
        }
    } = -1;

    protected override void OnCreate()
    {
        _nodes = [.. States.SelectMany(static state => state.Nodes).Distinct()];
        if (StateIndex < 0)
            StateIndex = DefaultState;
        else
            Refresh();
    }

    private void Refresh()
    {
        if (States.ElementAtOrDefault(StateIndex) is not { } state)
            return;
        foreach (var node in _nodes)
            node.SetActive(state.Nodes.Contains(node));
        foreach (var (graphic, color) in state.Graphics.Zip(state.Colors))
            graphic.Color = color;
    }

    [TemplatePart]
    public sealed class StateInfo
    {
        [Optional] public SceneNode[] Nodes = [];

        /// <summary>Each takes the colour at its place in the other list.</summary>
        [Optional] public Graphic[] Graphics = [];
        public Color[] Colors = [];
    }
}
