/*
 * Subtracts the start from the end: from (1, 2) to (4, 6) gives (3, 4).
 */
namespace Skirmish.Battle;

/// <summary>Stores the offset from one position to another.</summary>
[ResMeta(typeof(FcGetOffsetMeta))]
public sealed class FcGetOffset : VectorClip<FcGetOffset, FcGetOffsetMeta>
{
    protected override Vector2d GetVector() => Meta.EndPos.GetPos(Param) - Meta.StartPos.GetPos(Param);
}

public class FcGetOffsetMeta : VectorClipMeta
{
    public FsPosParam StartPos = new();
    public FsPosParam EndPos = new();

    /// <summary>
    /// Set in the constructor because the member is inherited.
    /// </summary>
    public FcGetOffsetMeta() => StoreIndex = FsParamIndex.Param0;
}
