namespace Skirmish.Client;

/// <summary>Shows a different node depending on whether one of the entity's components is enabled.</summary>
public sealed class ComStatePerformer : EntityPerformer
{
    /// <summary>The class name of the component. Counts as disabled if the entity lacks it.</summary>
    public string BindCom = "";

    /// <summary>The nodes for "disabled" and "enabled".</summary>
    [Optional] public SceneNode?[] StateNodes = [];

    private ComBase? _bindCom;

    public override void UpdatePresentation()
    {
        base.UpdatePresentation();
        StateNodes.ShowOnly(_bindCom is { Enabled: true } ? 1 : 0);
    }

    protected override void OnInitialize() => _bindCom = _entity.GetComponent(BindCom);

    protected override void OnUninitialize() => _bindCom = null;
}
