namespace Skirmish.Battle;

/// <summary>Creates, sends and pools commands.</summary>
public static partial class FrameCommandHelper
{
    private static readonly Dictionary<Msg.SEQTYPE, Type> FrameCommandTypeTable =
        TypeFactory.GetTypes(typeof(FrameCommand)).ToDictionary(CommandTypeAttribute.Get);

    private static readonly Dictionary<Msg.SEQTYPE, FastList<IFrameCommand>> CommandPool = [];

    public static T Create<T>()
        where T : FrameCommand, new() => new();

    public static IFrameCommand? Create(Type type) => TypeFactory.CreateInstance(type) as IFrameCommand;

    /// <summary>Creates a command of the local player.</summary>
    public static T CreateHostCommand<T>()
        where T : FrameCommand, new() => new() { PlayerID = BattleHost.CreateInfo!.HostPlayerId };

    /// <summary>Sends a command of the local player. <paramref name="fill"/> sets its parameters.</summary>
    public static bool SendHostCommand<T>(Action<T>? fill = null)
        where T : FrameCommand, new()
    {
        var command = CreateHostCommand<T>();
        fill?.Invoke(command);
        return Send(command);
    }

    /// <summary>Returns false if no battle accepts the command. The caller must not keep a reference to it.</summary>
    public static bool Send(IFrameCommand? cmd) =>
        cmd != null
        && BattleHost.Context is { CreateInfo.CanCtrl: true, FrameSynchr: { IsStarted: true } synchr }
        && synchr.SendCommand(cmd);

    /// <summary>Pooled commands keep their old values until <c>Unpack</c> is called. Null if there is no class for this type.</summary>
    public static IFrameCommand? Alloc(Msg.SEQTYPE seq)
    {
        if (CommandPool.TryGetValue(seq, out var pool) && pool.Count > 0)
            return pool.PopLast();

        return FrameCommandTypeTable.TryGetValue(seq, out var type) ? Create(type) : null;
    }

    public static void Recycle(IFrameCommand cmd)
    {
        if (!CommandPool.TryGetValue(cmd.SeqType, out var pool))
            CommandPool[cmd.SeqType] = pool = [];
        pool.Add(cmd);
    }
}
