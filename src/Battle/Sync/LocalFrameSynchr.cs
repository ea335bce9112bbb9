namespace Skirmish.Battle;

/// <summary>A battle on this machine alone: a command runs in the next frame.</summary>
public sealed class LocalFrameSynchr : BaseFrameSynchr
{
    public override bool SendCommand(IFrameCommand command) => throw new NotSupportedException("LocalFrameSynchr.SendCommand");
    public override void ExecFrameCommands() => throw new NotSupportedException("LocalFrameSynchr.ExecFrameCommands");
}
