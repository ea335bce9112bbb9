namespace Skirmish.Client;

/// <summary>Shows different nodes for each side. A node may be used for several sides.</summary>
public sealed class NodeCampColorizer : CampColorizerImpl
{
    [Optional] public SceneNode[] NodeSelf = [];
    [Optional] public SceneNode[] NodeEnemy = [];
    [Optional] public SceneNode[] NodeMid = [];

    protected override void Refresh()
    {
        SceneNode[][] all = [NodeSelf, NodeEnemy, NodeMid];
        foreach (var nodes in all)
            Switch(nodes, false);
        Switch(all[_campIdx], true);
    }

    private static void Switch(SceneNode[] nodes, bool on)
    {
        foreach (var node in nodes)
        {
            if (node)
                node.SetActive(on);
        }
    }
}
