namespace Skirmish.Client;

/// <summary>A thing with a look for each state of its trigger, and none while no state counts.</summary>
public sealed class TriggerPerformer : ComPerformer<ComTrigger>
{
    [Optional] public SceneNode?[] StateNodes = [];

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        StateNodes.ShowOnly(Com?.State ?? 0);
    }
}
