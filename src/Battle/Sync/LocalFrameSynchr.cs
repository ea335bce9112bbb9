namespace Skirmish.Battle;

/// <summary>A battle without a server. Commands run in the next frame.</summary>
public sealed class LocalFrameSynchr : BaseFrameSynchr
{
    private readonly CommandQueue _cmdQueue = new();

    /// <summary>True if there is a command for the next frame.</summary>
    public bool HasCommand => _cmdQueue.HasAt(CurrentFrame + 1);

    /// <summary>Fills the queue with the recorded commands of another battle.</summary>
    public void InitCmdsData(IReadOnlyList<Msg.CSDTPvpSeq> seqs, int msPerSeq)
    {
        for (var i = 0; i < seqs.Count; i++)
        {
            foreach (var command in ReadCommands(seqs[i].PlayerSeq))
                _cmdQueue.Add(msPerSeq * i / MsPerFrame, command);
        }
    }

    public override void Start()
    {
        base.Start();
        _cmdQueue.Clear();
    }

    public override void Stop()
    {
        _cmdQueue.Clear();
        base.Stop();
    }

    public override bool SendCommand(IFrameCommand command)
    {
        _cmdQueue.Add(Math.Max(_cmdQueue.LastFrame, CurrentFrame + 1), command);
        return true;
    }

    public override void ExecFrameCommands() => _cmdQueue.Run(Context, CurrentFrame);
}
