namespace Skirmish.Battle;

/// <summary>Restores the position that an entity had some time ago.</summary>
[ResMeta(typeof(FcRevertTransformMeta))]
public sealed class FcRevertTransform : FunctionClipTick<FcRevertTransform, FcRevertTransformMeta>
{
    public override void OnTick() =>
        Meta.Ent.GetEntity(Param)?.GetComponent<ComTransformRecorder>()?.RevertAttr(Meta.TimeMs);
}

public class FcRevertTransformMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public int TimeMs = 1000;
}
