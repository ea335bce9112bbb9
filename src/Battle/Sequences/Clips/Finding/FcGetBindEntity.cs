namespace Skirmish.Battle;

/// <summary>Finds what an entity is fastened to.</summary>
[ResMeta(typeof(FcGetBindEntityMeta))]
public sealed class FcGetBindEntity : FunctionClipTick<FcGetBindEntity, FcGetBindEntityMeta>
{
    public override void OnTick() =>
        Param.SetEntity((int)Meta.StoreIndex, Meta.Target.GetEntity(Param)?.GetComponent<ComBinder>()?.Target);
}

public class FcGetBindEntityMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
}
