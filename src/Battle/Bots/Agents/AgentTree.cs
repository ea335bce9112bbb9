namespace Skirmish.Battle;

/// <summary>What an agent does, in steps. Every tick begins at the root again, so a tree keeps no place of its own.</summary>
[Resource("Metas/AgentTree", ".json", false, ResStorageType.Resources)]
public sealed class AgentTree
{
    public string Name = "";
    public AgentStepRes Root = new();
}
