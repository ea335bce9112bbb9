/*
 * Runs FcVecComputeItem steps in array order on the tick, through ComputeClip.
 */
namespace Skirmish.Battle;

/// <summary>Calculates with vectors.</summary>
[ResMeta(typeof(FcVecComputeMeta))]
public sealed class FcVecCompute : ComputeClip<FcVecCompute, FcVecComputeMeta, FcVecComputeItem>;

public class FcVecComputeMeta : ComputeClipMeta<FcVecComputeItem>;
