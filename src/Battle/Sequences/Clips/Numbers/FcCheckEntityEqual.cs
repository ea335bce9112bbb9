namespace Skirmish.Battle;

/// <summary>Are both entities the same? Two missing ones are.</summary>
[ResMeta(typeof(FcCheckEntityEqualMeta))]
public sealed class FcCheckEntityEqual : ConditionClip<FcCheckEntityEqual, FcCheckEntityEqualMeta>
{
    protected override bool Holds() => Meta.Index1.GetEntity(Param) == Meta.Index2.GetEntity(Param);
}

public class FcCheckEntityEqualMeta : ConditionClipMeta
{
    public FsParamIndex Index1;
    public FsParamIndex Index2 = FsParamIndex.Param1;
}
