namespace Skirmish.Battle;

/// <summary>Switches an entity and, in the end, switches it the other way, however it was before.</summary>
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
