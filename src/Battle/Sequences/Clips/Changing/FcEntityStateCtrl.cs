namespace Skirmish.Battle;

/// <summary>Enables or disables an entity. At the end of the clip the opposite is set, regardless of the previous state.</summary>
[ResMeta(typeof(FcEntityStateCtrlMeta))]
public sealed class FcEntityStateCtrl : FunctionClip<FcEntityStateCtrl, FcEntityStateCtrlMeta>
{
    private PoolObjectHandle<Entity> _entity;

    public override void OnStart()
    {
        _entity = Meta.Ent.GetEntity(Param);
        _entity.Value?.Enabled = Meta.Enable;
    }

    public override void OnStop()
    {
        _entity.Value?.Enabled = !Meta.Enable;
        _entity = default;
    }
}

public class FcEntityStateCtrlMeta
{
    public FsParamIndex Ent;
    public bool Enable;
}
