namespace Skirmish.Battle;

/// <summary>Stores the top owner of an entity, or the entity itself if it has no owner.</summary>
[ResMeta(typeof(FcGetOwnerMeta))]
public sealed class FcGetOwner : FunctionClipTick<FcGetOwner, FcGetOwnerMeta>
{
    public override void OnTick() => Param.SetEntity((int)Meta.StoreIndex, Meta.Target.GetEntity(Param).GetOwnerEntity());
}

public class FcGetOwnerMeta : FunctionClipTickMeta
{
    public FsParamIndex Target;
    public FsParamIndex StoreIndex = FsParamIndex.Param1;
}
