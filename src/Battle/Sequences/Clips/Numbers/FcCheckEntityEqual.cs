namespace Skirmish.Battle;

/// <summary>Checks whether two slots hold the same entity. Two empty slots are equal.</summary>
[ResMeta(typeof(FcCheckEntityEqualMeta))]
public sealed class FcCheckEntityEqual : ConditionClip<FcCheckEntityEqual, FcCheckEntityEqualMeta>
{
    protected override bool IsMet() => Meta.Index1.GetEntity(Param) == Meta.Index2.GetEntity(Param);
}

public class FcCheckEntityEqualMeta : ConditionClipMeta
{
    public FsParamIndex Index1;
    public FsParamIndex Index2 = FsParamIndex.Param1;
}
