namespace Skirmish.Client;

/// <summary>A thing that looks different while one of its components is at work.</summary>
public sealed class ComStatePerformer : EntityPerformer
{
    /// <summary>The class of the component. Without one it counts as off.</summary>
    public string BindCom = "";

    /// <summary>For off and for on.</summary>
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
