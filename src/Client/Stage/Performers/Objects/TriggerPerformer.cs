namespace Skirmish.Client;

/// <summary>An object that shows a different node for each state of its trigger.</summary>
public sealed class TriggerPerformer : ComPerformer<ComTrigger>
{
    [Optional] public SceneNode?[] StateNodes = [];

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        StateNodes.ShowOnly(Com?.State ?? 0);
    }
}
