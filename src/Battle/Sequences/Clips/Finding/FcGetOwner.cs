namespace Skirmish.Battle;

/// <summary>Finds whom an entity belongs to in the end: itself when nobody owns it.</summary>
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
