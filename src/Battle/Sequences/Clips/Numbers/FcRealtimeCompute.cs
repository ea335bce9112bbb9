namespace Skirmish.Battle;

/// <summary>Calculates with fixed-point numbers in every frame.</summary>
[ResMeta(typeof(FcRealtimeComputeMeta))]
public sealed class FcRealtimeCompute : RealtimeComputeClip<FcRealtimeCompute, FcRealtimeComputeMeta, FcComputeItem>;

public class FcRealtimeComputeMeta : RealtimeComputeClipMeta<FcComputeItem>;
