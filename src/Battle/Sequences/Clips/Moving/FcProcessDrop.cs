namespace Skirmish.Battle;

/// <summary>Lets an entity fall when it stands over a hole.</summary>
[ResMeta(typeof(FcProcessDropMeta))]
public sealed class FcProcessDrop : FunctionClipTick<FcProcessDrop, FcProcessDropMeta>
{
    public override void OnTick() =>
        Meta.Target.GetEntity(Param)?.TerrainHandler?.ProcessDrop(Meta.Ent.GetEntity(Param), 1);
}

public class FcProcessDropMeta : FunctionClipTickMeta
{
    /// <summary>Who caused it.</summary>
    public FsParamIndex Ent;
    public FsParamIndex Target = FsParamIndex.Param1;
}
