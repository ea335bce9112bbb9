namespace Skirmish.Client;

/// <summary>Shows whether a component of the entity is at work.</summary>
public sealed class ComStateSubPerformer : EntitySubPerformer
{
    /// <summary>The class of the component. Without one it counts as off.</summary>
    public string BindCom = "";

    /// <summary>For off and for on.</summary>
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
