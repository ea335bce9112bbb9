namespace Skirmish.Battle;

/// <summary>Makes an entity fall if it is over a hole.</summary>
[ResMeta(typeof(FcProcessDropMeta))]
public sealed class FcProcessDrop : FunctionClipTick<FcProcessDrop, FcProcessDropMeta>
{
    public override void OnTick() =>
        Meta.Target.GetEntity(Param)?.TerrainHandler?.ProcessDrop(Meta.Ent.GetEntity(Param), 1);
}

public class FcProcessDropMeta : FunctionClipTickMeta
{
    /// <summary>The entity that caused the fall.</summary>
    public FsParamIndex Ent;
    public FsParamIndex Target = FsParamIndex.Param1;
}
