namespace Skirmish.Battle;

/// <summary>A battle on this machine alone: a command runs in the next frame.</summary>
public sealed class LocalFrameSynchr : BaseFrameSynchr
{
    /// <summary>In the order in which they run; the frames never fall.</summary>
    private readonly FastQueue<CommandInfo> _cmdQueue = new();

    private readonly record struct CommandInfo(int ExecFrame, IFrameCommand Command);

    /// <summary>Fills the queue with what players did in another battle.</summary>
    public void InitCmdsData(IReadOnlyList<Msg.CSDTPvpSeq> seqs, int msPerSeq)
    {
        for (var i = 0; i < seqs.Count; i++)
        {
            foreach (var command in ReadCommands(seqs[i].PlayerSeq))
                _cmdQueue.Add(new(msPerSeq * i / MsPerFrame, command));
        }
    }

    public override void Start()
    {
        base.Start();
        _cmdQueue.FastClear();
    }

    public override void Stop()
    {
        _cmdQueue.FastClear();
        base.Stop();
    }

    public override bool SendCommand(IFrameCommand command)
    {
        var lastFrame = _cmdQueue.Count > 0 ? _cmdQueue.PeekTail().ExecFrame : 0;
        _cmdQueue.Add(new(Math.Max(lastFrame, CurrentFrame + 1), command));
        return true;
    }

    /// <summary>A command whose frame has passed is dropped.</summary>
    public override void ExecFrameCommands()
    {
        while (_cmdQueue.Count > 0 && _cmdQueue.Peek().ExecFrame <= CurrentFrame)
        {
            var (frame, command) = _cmdQueue.Pop();
            if (frame == CurrentFrame)
                command.Exec(Context);
        }
    }
}
