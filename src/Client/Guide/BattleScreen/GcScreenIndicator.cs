namespace Skirmish.Client;

/// <summary>Has no effect. Lessons may name it all the same.</summary>
public sealed class GcScreenIndicator : GuideAction<GcScreenIndicatorMeta>
{
    protected override void Act() { }
}
