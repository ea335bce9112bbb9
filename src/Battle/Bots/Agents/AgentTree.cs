namespace Skirmish.Battle;

/// <summary>A behaviour tree. Every tick starts at the root, so a tree does not store its position.</summary>
[Resource("Metas/AgentTree", ".json", false, ResStorageType.Resources)]
public sealed class AgentTree
{
    public string Name = "";
    public AgentStepRes Root = new();
}
