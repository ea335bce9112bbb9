namespace Skirmish.Battle;

/// <summary>A battle that was recorded.</summary>
public sealed class ReplayFrameSynchr : BaseFrameSynchr
{
    protected override void OnInitialize() => throw new NotSupportedException("ReplayFrameSynchr.OnInitialize");
}
