namespace Skirmish.Battle;

/// <summary>Gives an entity the attributes back that it had a moment ago.</summary>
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
