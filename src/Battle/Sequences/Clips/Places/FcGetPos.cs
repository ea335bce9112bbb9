/*
 * Evaluates Pos and hands the vector to VectorClip as its result.
 */
namespace Skirmish.Battle;

/// <summary>Stores a position.</summary>
[ResMeta(typeof(FcGetPosMeta))]
public sealed class FcGetPos : VectorClip<FcGetPos, FcGetPosMeta>
{
    protected override Vector2d GetVector() => Meta.Pos.GetPos(Param);
}

public class FcGetPosMeta : VectorClipMeta
{
    public FsPosParam Pos = new();

    /// <summary>
    /// The member is inherited, so its default is set here.
    /// </summary>
    public FcGetPosMeta() => StoreIndex = FsParamIndex.Param0;
}
