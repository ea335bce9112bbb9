namespace Skirmish.Engine;

/// <summary>Updates automatic layouts.</summary>
public static class Arrangement
{
    // Repeated, because the width of a text determines its height, which can change the layout again.
    private const int Rounds = 3;

    /// <summary>
    /// Updates the layout of the node and its children. Called automatically for each screen before drawing. Can be called earlier
    /// if a size is needed immediately.
    /// </summary>
    public static void Run(SceneNode node)
    {
        for (var round = 0; round < Rounds; round++)
        {
            foreach (var child in node.Children)
            {
                if (child.ActiveSelf)
                    Run(child);
            }
            if (!Arrange(node))
                return;
        }
    }

    private static bool Arrange(SceneNode node)
    {
        if (node.Get<ContentSize>() is { IsOn: true } content)
            content.Apply();
        return node.Rectangle && node.Get<LayoutGroup>() is { IsOn: true } group && group.Arrange();
    }
}
