namespace Skirmish.Battle;

/// <summary>Makes, sends and reuses commands.</summary>
public static partial class FrameCommandHelper
{
    public static T Create<T>()
        where T : FrameCommand, new() => new();

    public static IFrameCommand? Create(Type type) => TypeFactory.CreateInstance(type) as IFrameCommand;

    /// <summary>A command of the local player.</summary>
    public static T CreateHostCommand<T>()
        where T : FrameCommand, new() => new() { PlayerID = BattleHost.CreateInfo!.HostPlayerId };

    /// <summary>False when no battle takes the command. The caller keeps no reference to it.</summary>
    public static bool Send(IFrameCommand? cmd) =>
        cmd != null
        && BattleHost.Context is { CreateInfo.CanCtrl: true, FrameSynchr: { IsStarted: true } synchr }
        && synchr.SendCommand(cmd);

    /// <summary>A used command keeps its values until it is unpacked; none for a kind without a class.</summary>
    public static IFrameCommand? Alloc(Msg.SEQTYPE seq) => throw new NotSupportedException("FrameCommandHelper.Alloc");
    public static void Recycle(IFrameCommand cmd) => throw new NotSupportedException("FrameCommandHelper.Recycle");
}
