namespace Skirmish.Battle;

/// <summary>Enables or disables a component of an entity while the clip runs. Other causes may also disable it.</summary>
[ResMeta(typeof(FcComCtrlMeta))]
public sealed class FcComCtrl : FunctionClip<FcComCtrl, FcComCtrlMeta>
{
    private PoolObjectHandle<ComBase> _com;

    public override void OnStart()
    {
        _com = Meta.Ent.GetEntity(Param)?.GetComponent(Meta.ComType);
        _com.Value?.ModifySelfEnable(Meta.Enable);
    }

    public override void OnStop()
    {
        _com.Value?.ModifySelfEnable(!Meta.Enable);
        _com = default;
    }
}

public class FcComCtrlMeta
{
    public FsParamIndex Ent;
    [TypeSelector(typeof(ComBase))] public string ComType = "";
    public bool Enable = true;
}
