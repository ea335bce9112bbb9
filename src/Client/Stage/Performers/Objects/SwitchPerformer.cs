/*
 * Polls the component on each update: node 1 for on, node 0 for off or no component.
 */
namespace Skirmish.Client;

/// <summary>A switch with two states.</summary>
public sealed class SwitchPerformer : ComPerformer<ComSwitch>
{
    [Optional] public SceneNode?[] StateNodes = [];

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        StateNodes.ShowOnly(Com is { SwitchState: true } ? 1 : 0);
    }
}
