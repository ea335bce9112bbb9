namespace Skirmish.Client;

/// <summary>Helper for objects with one node per state.</summary>
internal static class StateNodes
{
    /// <summary>Shows the node of this state and hides the others.</summary>
    public static void ShowOnly(this SceneNode?[] nodes, int state)
    {
        for (var i = 0; i < nodes.Length; i++)
        {
            if (nodes[i] is { } node && node)
                node.SetActive(i == state);
        }
    }
}
