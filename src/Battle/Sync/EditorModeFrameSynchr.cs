namespace Skirmish.Battle;

/// <summary>A battle that is always paused.</summary>
public sealed class EditorModeFrameSynchr : BaseFrameSynchr
{
    protected override bool Step() => false;
}
