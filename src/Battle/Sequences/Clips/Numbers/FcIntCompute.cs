/*
 * Runs FcIntComputeItem steps in array order on the tick, through ComputeClip.
 */
namespace Skirmish.Battle;

/// <summary>Calculates with integers.</summary>
[ResMeta(typeof(FcIntComputeMeta))]
public sealed class FcIntCompute : ComputeClip<FcIntCompute, FcIntComputeMeta, FcIntComputeItem>;

public class FcIntComputeMeta : ComputeClipMeta<FcIntComputeItem>;
