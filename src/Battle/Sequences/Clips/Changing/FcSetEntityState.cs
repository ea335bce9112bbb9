namespace Skirmish.Battle;

/// <summary>Switches an entity for good.</summary>
[ResMeta(typeof(FcSetEntityStateMeta))]
public sealed class FcSetEntityState : FunctionClipTick<FcSetEntityState, FcSetEntityStateMeta>
{
    public override void OnTick() => Meta.Ent.GetEntity(Param)?.Enabled = Meta.Enable;
}

public class FcSetEntityStateMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public bool Enable;
}
