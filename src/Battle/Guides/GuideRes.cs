namespace Skirmish.Battle;

/// <summary>One lesson of the tutorial: when it may begin, and its steps.</summary>
[Resource("Metas/GuideRes", ".bin", true, ResStorageType.StreamingAssets)]
public class GuideRes : ICheckedRecord
{
    public uint ResId;

    /// <summary>The lesson that has to be over before; 0 for none.</summary>
    [ResId(typeof(GuideRes))] public uint PreGuideId;

    /// <summary>It waits for its node 0 to appear on a screen.</summary>
    [GuideMark] public bool Trigger;
    public ConditionRes LoadCond = new();

    /// <summary>A word in passing. It stays no longer than its condition holds, and the player does what he likes meanwhile.</summary>
    public bool IsHint;

    /// <summary>For those who write lessons.</summary>
    public string Name = "";
    public string Desc = "";
    public GuideClipRes Clip = new();

    /// <summary>A lesson that never tells of its end begins anew for ever.</summary>
    public IEnumerable<string> FindProblems()
    {
        if (!Reports([Clip]))
            yield return "not every way through the guide comes to a GcFinishGuide";
    }

    private static bool Reports(GuideClipRes[] clips) => Array.Exists(clips, static clip => clip.Settings is GcFinishGuideMeta
        || (clip.Settings?.Branches is { Length: > 0 } branches && Array.TrueForAll(branches, Reports)));
}
