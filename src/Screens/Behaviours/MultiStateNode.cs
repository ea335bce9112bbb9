namespace Skirmish.Screens;

/// <summary>Shows the nodes that belong to the current state, and sets the colors of graphics for it.</summary>
public sealed class MultiStateNode : Component
{
    public StateInfo[] States = [];
    public int DefaultState;

    private SceneNode[] _nodes = [];

    /// <summary>-1 before the first state is set.</summary>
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

        /// <summary>The color of a graphic has the same index in <see cref="Colors"/>.</summary>
        [Optional] public Graphic[] Graphics = [];
        public Color[] Colors = [];
    }
}
