namespace Skirmish.Battle;

/// <summary>One lesson of the tutorial: its conditions and its steps.</summary>
[Resource("Metas/GuideRes", ".bin", true, ResStorageType.StreamingAssets)]
public class GuideRes : ICheckedRecord
{
    public uint ResId;

    /// <summary>The lesson that must be completed before. 0 for none.</summary>
    [ResId(typeof(GuideRes))] public uint PreGuideId;

    /// <summary>If true, the lesson only starts while a screen shows the node with the number 0 of this guide.</summary>
    [GuideMark] public bool Trigger;
    public ConditionRes LoadCond = new();

    /// <summary>A hint disappears when its condition is no longer true, and does not block any input.</summary>
    public bool IsHint;

    /// <summary>Only for authors of lessons.</summary>
    public string Name = "";
    public string Desc = "";
    public GuideClipRes Clip = new();

    /// <summary>Without a <c>GcFinishGuide</c>, the server never marks the lesson as completed and it would start again forever.</summary>
    public IEnumerable<string> FindProblems()
    {
        if (!ReachesFinish([Clip]))
            yield return "not every path through the guide reaches a GcFinishGuide";
    }

    private static bool ReachesFinish(GuideClipRes[] clips) => Array.Exists(clips, static clip => clip.Settings is GcFinishGuideMeta
        || (clip.Settings?.Branches is { Length: > 0 } branches && Array.TrueForAll(branches, ReachesFinish)));
}
