/*
 * Repeats its FcVecComputeItem steps on each update through RealtimeComputeClip, so the results
 * follow inputs that change.
 */
namespace Skirmish.Battle;

/// <summary>Calculates with vectors in every frame.</summary>
[ResMeta(typeof(FcRealtimeVecComputeMeta))]
public sealed class FcRealtimeVecCompute : RealtimeComputeClip<FcRealtimeVecCompute, FcRealtimeVecComputeMeta, FcVecComputeItem>;

public class FcRealtimeVecComputeMeta : RealtimeComputeClipMeta<FcVecComputeItem>;
