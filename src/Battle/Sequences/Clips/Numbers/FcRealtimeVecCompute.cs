namespace Skirmish.Battle;

/// <summary>Calculates with vectors, again and again.</summary>
[ResMeta(typeof(FcRealtimeVecComputeMeta))]
public sealed class FcRealtimeVecCompute : RealtimeComputeClip<FcRealtimeVecCompute, FcRealtimeVecComputeMeta, FcVecComputeItem>;

public class FcRealtimeVecComputeMeta : RealtimeComputeClipMeta<FcVecComputeItem>;
