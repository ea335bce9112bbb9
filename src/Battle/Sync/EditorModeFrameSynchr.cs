namespace Skirmish.Battle;

/// <summary>A battle that stands still.</summary>
public sealed class EditorModeFrameSynchr : BaseFrameSynchr
{
    protected override bool Step() => false;
}
