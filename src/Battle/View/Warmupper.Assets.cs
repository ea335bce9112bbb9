namespace Skirmish.Battle;

/// <content>Graphics and sounds. Empty paths are skipped.</content>
public static partial class Warmupper
{
    public static void WarmupArtRes(string? resPath, uint skinId, int preAllocCnt)
    {
        if (!string.IsNullOrEmpty(resPath))
            BattleHost.Warmup.Art(resPath, skinId, preAllocCnt);
    }

    public static void WarmupArtRes(string[]? paths, uint skinId)
    {
        foreach (var path in paths ?? [])
            WarmupArtRes(path, skinId, 1);
    }

    /// <summary>Loads short effects, which may be shown for many entities at the same time.</summary>
    public static void WarmupEffects(uint skinId, params ReadOnlySpan<string?> paths)
    {
        foreach (var path in paths)
            WarmupArtRes(path, skinId, FullMode ? EffectCopies : 1);
    }

    public static void WarmupAudio(string? audioPath, uint skinId = 0)
    {
        if (!string.IsNullOrEmpty(audioPath))
            BattleHost.Warmup.Sound(audioPath, skinId);
    }

    public static void WarmupPerformerRes(ResMetaPerformer? res, uint skinId)
    {
        if (res != null)
            BattleHost.Warmup.Performer(res, skinId);
    }
}
