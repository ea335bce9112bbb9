namespace Skirmish.Battle;

/// <summary>Restores the attributes that an entity had some time ago.</summary>
[ResMeta(typeof(FcRevertAttrMeta))]
public sealed class FcRevertAttr : FunctionClipTick<FcRevertAttr, FcRevertAttrMeta>
{
    public override void OnTick() => Meta.Ent.GetEntity(Param)?.GetComponent<ComAttrRecorder>()?.RevertAttr(Meta.TimeMs);
}

public class FcRevertAttrMeta : FunctionClipTickMeta
{
    public FsParamIndex Ent;
    public int TimeMs = 1000;
}
