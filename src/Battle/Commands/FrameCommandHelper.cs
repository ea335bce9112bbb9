namespace Skirmish.Battle;

/// <summary>Makes, sends and reuses commands.</summary>
public static partial class FrameCommandHelper
{
    private static readonly Dictionary<Msg.SEQTYPE, Type> FrameCommandTypeTable =
        TypeFactory.GetTypes(typeof(FrameCommand)).ToDictionary(CommandTypeAttribute.Get);

    private static readonly Dictionary<Msg.SEQTYPE, FastList<IFrameCommand>> CommandPool = [];

    public static T Create<T>()
        where T : FrameCommand, new() => new();

    public static IFrameCommand? Create(Type type) => TypeFactory.CreateInstance(type) as IFrameCommand;

    /// <summary>A command of the local player.</summary>
    public static T CreateHostCommand<T>()
        where T : FrameCommand, new() => new() { PlayerID = BattleHost.CreateInfo!.HostPlayerId };

    /// <summary>Sends a command of the local player, completed by <paramref name="fill"/>.</summary>
    public static bool SendHostCommand<T>(Action<T>? fill = null)
        where T : FrameCommand, new()
    {
        var command = CreateHostCommand<T>();
        fill?.Invoke(command);
        return Send(command);
    }

    /// <summary>False when no battle takes the command. The caller keeps no reference to it.</summary>
    public static bool Send(IFrameCommand? cmd) =>
        cmd != null
        && BattleHost.Context is { CreateInfo.CanCtrl: true, FrameSynchr: { IsStarted: true } synchr }
        && synchr.SendCommand(cmd);

    /// <summary>A used command keeps its values until it is unpacked; none for a kind without a class.</summary>
    public static IFrameCommand? Alloc(Msg.SEQTYPE seq)
    {
        if (CommandPool.TryGetValue(seq, out var idle) && idle.Count > 0)
            return idle.PopLast();

        return FrameCommandTypeTable.TryGetValue(seq, out var type) ? Create(type) : null;
    }

    public static void Recycle(IFrameCommand cmd)
    {
        if (!CommandPool.TryGetValue(cmd.SeqType, out var idle))
            CommandPool[cmd.SeqType] = idle = [];
        idle.Add(cmd);
    }
}
