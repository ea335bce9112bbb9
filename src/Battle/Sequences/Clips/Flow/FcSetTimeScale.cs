/*
 * Passes a scale to the sequence when the clip ticks. The parameter is resolved at that moment,
 * not when the sequence starts.
 */
namespace Skirmish.Battle;

/// <summary>Changes the speed of the sequence.</summary>
[ResMeta(typeof(FcSetTimeScaleMeta))]
public sealed class FcSetTimeScale : FunctionClipTick<FcSetTimeScale, FcSetTimeScaleMeta>
{
    public override void OnTick() => Sequnece.SetTimeScale(Meta.Scale.GetLength(Param));
}

public class FcSetTimeScaleMeta : FunctionClipTickMeta
{
    public FsLengthParam Scale = new() { Len = 1_000_000 };
}
