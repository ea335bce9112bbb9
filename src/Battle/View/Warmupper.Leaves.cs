namespace Skirmish.Battle;

/// <content>What is shown and heard in the end. Missing paths are skipped.</content>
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

    /// <summary>What flashes up for a moment. In a fight it does so around everybody at once.</summary>
    public static void WarmupEffects(uint skinId, params ReadOnlySpan<string?> paths)
    {
        foreach (var path in paths)
            WarmupArtRes(path, skinId, FullMode ? Crowd : 1);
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
