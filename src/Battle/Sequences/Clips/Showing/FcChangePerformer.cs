namespace Skirmish.Battle;

/// <summary>Changes the model of an entity while the clip runs.</summary>
[ResMeta(typeof(FcChangePerformerMeta))]
public sealed class FcChangePerformer : FunctionClip<FcChangePerformer, FcChangePerformerMeta>
{
    private PoolObjectHandle<Entity> _entity;
    private PerformerChangeNode? _change;

    public override void OnStart()
    {
        _entity = Meta.Target.GetEntity(Param);

        // Always use a new instance, because a destroyed entity may still hold the old one.
        _change = new PerformerChangeNode { Res = Meta.Res, Priority = Meta.Priority };
        _entity.Value?.View.ChangePerformerRes(_change);
    }

    public override void OnStop()
    {
        _entity.Value?.View.RevertPerformerRes(_change!);
        _entity = default;
        _change = null;
    }

    protected override void Warmup(FcChangePerformerMeta meta, uint skinId) => Warmupper.WarmupArtRes(meta.Res, skinId, 1);
}

public class FcChangePerformerMeta
{
    public FsParamIndex Target;
    public string Res = "";
    public int Priority;
}
