namespace Skirmish.Battle;

/// <summary>Runs functions of its entity on a clock.</summary>
[ResMeta(typeof(ResTimer))]
[DynMeta(typeof(DynTimerData))]
public class ComTimer : ComBase
{
    /// <summary>Moves the clock, and runs what it passes.</summary>
    public void AddTimeOffset(int timeMs) => throw new NotSupportedException("ComTimer.AddTimeOffset");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComTimer.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComTimer.OnUninitialize");
}
