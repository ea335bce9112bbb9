namespace Skirmish.Client;

/// <summary>Has no effect any more; older guides still name it.</summary>
public sealed class GcScreenIndicator : GuideAction<GcScreenIndicatorMeta>
{
    protected override void Act() { }
}
