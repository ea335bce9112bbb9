namespace Skirmish.Battle;

/// <summary>A request to change the model of an entity. The highest priority is used. Its creator must revert it.</summary>
public class PerformerChangeNode : LinkNode<PerformerChangeNode>
{
    public string Res = "";
    public int Priority;
}
