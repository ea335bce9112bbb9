namespace Skirmish.Client;

/// <summary>Nodes for the states of a thing, of which one shows at a time.</summary>
internal static class StateNodes
{
    /// <summary>None for a state without a node.</summary>
    public static void ShowOnly(this SceneNode?[] nodes, int state)
    {
        for (var i = 0; i < nodes.Length; i++)
        {
            if (nodes[i] is { } node && node)
                node.SetActive(i == state);
        }
    }
}
