namespace Skirmish.Client;

/// <summary>Shows a different node depending on whether one of the entity's components is enabled.</summary>
public sealed class ComStateSubPerformer : EntitySubPerformer
{
    /// <summary>The class name of the component. Counts as disabled if the entity lacks it.</summary>
    public string BindCom = "";

    /// <summary>The nodes for "disabled" and "enabled".</summary>
    [Optional] public SceneNode?[] StateNodes = [];

    private ComBase? _bindCom;

    protected override void OnInitialize()
    {
        _bindCom = BindCom == "" ? null : _entity.GetComponent(BindCom);
        _bindCom?.StateChangeCallback += Show;
        Show(_bindCom is { Enabled: true });
    }

    protected override void OnUninitialize()
    {
        _bindCom?.StateChangeCallback -= Show;
        _bindCom = null;
    }

    private void Show(bool on) => StateNodes.ShowOnly(on ? 1 : 0);
}
