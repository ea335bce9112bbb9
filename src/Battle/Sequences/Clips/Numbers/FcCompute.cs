/*
 * Runs FcComputeItem steps in array order on the tick, through ComputeClip.
 */
namespace Skirmish.Battle;

/// <summary>Calculates with fixed-point numbers.</summary>
[ResMeta(typeof(FcComputeMeta))]
public sealed class FcCompute : ComputeClip<FcCompute, FcComputeMeta, FcComputeItem>;

public class FcComputeMeta : ComputeClipMeta<FcComputeItem>;
