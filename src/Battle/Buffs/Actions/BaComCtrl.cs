/*
 * Looks up the component by type name in OnStart, switches it, and makes the opposite switch in
 * OnStop.
 */
namespace Skirmish.Battle;

/// <summary>Disables or enables a component of the owner.</summary>
[ResMeta(typeof(BaComCtrlMeta))]
public sealed class BaComCtrl : BuffAction<BaComCtrlMeta>
{
    private PoolObjectHandle<ComBase> _com;

    protected override void OnStart()
    {
        _com = Owner.GetComponent(Meta.ComType);
        _com.Value?.ModifySelfEnable(Meta.State);
    }

    protected override void OnStop()
    {
        // Uses the handle from OnStart, so both switches hit the same component.
        _com.Value?.ModifySelfEnable(!Meta.State);
        _com = default;
    }
}

public class BaComCtrlMeta
{
    [TypeSelector(typeof(ComBase))] public string ComType = "";
    public bool State;
}
