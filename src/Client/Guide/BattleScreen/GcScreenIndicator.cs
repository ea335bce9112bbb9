namespace Skirmish.Client;

/// <summary>Does nothing. Kept because guides may contain it.</summary>
public sealed class GcScreenIndicator : GuideAction<GcScreenIndicatorMeta>
{
    protected override void Act() { }
}
