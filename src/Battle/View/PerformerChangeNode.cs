namespace Skirmish.Battle;

/// <summary>A wish for another look of an entity. The highest priority wins; whoever made the node takes it back.</summary>
public class PerformerChangeNode : LinkNode<PerformerChangeNode>
{
    public string Res = "";
    public int Priority;
}
