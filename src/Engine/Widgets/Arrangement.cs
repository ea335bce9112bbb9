namespace Skirmish.Engine;

/// <summary>Lets everything that is laid out automatically find its size and place.</summary>
public static class Arrangement
{
    // What a row gives its texts decides how high they become, and so the row itself.
    private const int Rounds = 3;

    /// <summary>
    /// Runs for every screen just before it is drawn. Whoever needs to know sooner how large something becomes calls it.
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
        return node.Rectangle && node.Get<LayoutGroup>() is { IsOn: true } group && group.Place();
    }
}
