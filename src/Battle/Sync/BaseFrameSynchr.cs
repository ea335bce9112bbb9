namespace Skirmish.Battle;

/// <summary>Converts real time into simulation frames of a fixed duration.</summary>
public abstract class BaseFrameSynchr : IFrameSynchr
{
    public Action? StartAction;

    protected float LeftTime;

    public int MsPerFrame { get; private set; }
    public float SecondPerFrame => MsPerFrame / 1000f;
    public int CurrentFrame { get; protected set; }
    public long CurrentTimeMs => MsPerFrame * CurrentFrame;
    public GameContext Context { get; private set; } = null!;
    public float FrameScale { get; protected set; }
    public float FrameOffsetTime { get; protected set; }
    public Action? PreFrameAction { get; set; }
    public Action? FrameAction { get; set; }
    public bool IsStarted { get; private set; }
    public bool IsSpeedUpMode { get; set; }

    public virtual int FrameLeft => 1;
    public virtual bool CanStart => true;

    public virtual void Initialize(GameContext context) =>
        Initialize(context, GameCommon.GetMsPerFrame(context.CreateInfo.MapConfig.Mode));

    public void Initialize(GameContext context, int msPerFrame)
    {
        Context = context;
        MsPerFrame = msPerFrame;
        CurrentFrame = 0;
        OnInitialize();
    }

    public void Uninitialize()
    {
        OnUninitialize();
        Context = null!;
    }

    public virtual void Start()
    {
        IsStarted = true;
        LeftTime = 0;
        FrameScale = 1;
        FrameOffsetTime = 0;
        StartAction.Raise();
    }

    public virtual void Stop() => IsStarted = false;

    public int Advance(float t, int maxStep)
    {
        var steps = 0;
        PreStep(t);
        while (steps < maxStep && Context is not { Finished: true } && Step())
        {
            FrameAction?.Invoke();
            steps++;
        }

        PostStep();
        return steps;
    }

    public virtual bool SendCommand(IFrameCommand command) => false;

    public virtual void ExecFrameCommands()
    {
    }

    public virtual bool CanStep() => true;

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    protected virtual void PreStep(float t) => LeftTime = t;

    /// <summary>Advances by one frame if enough time has passed.</summary>
    protected virtual bool Step()
    {
        if (!CanStep())
            return false;

        var need = Math.Max(0, SecondPerFrame - FrameOffsetTime);
        if (LeftTime * FrameScale < need)
            return false;

        PreFrameAction?.Invoke();
        CurrentFrame++;
        LeftTime -= need / FrameScale;
        FrameOffsetTime = 0;
        return true;
    }

    /// <summary>
    /// Keeps the remaining time for the next call, but at most one frame, so that the battle does not catch up after a pause.
    /// </summary>
    protected virtual void PostStep() =>
        FrameOffsetTime = Math.Min(SecondPerFrame, FrameOffsetTime + LeftTime * FrameScale);

    /// <summary>Returns the players' recorded commands in order. Unknown command types are skipped.</summary>
    protected static IEnumerable<IFrameCommand> ReadCommands(IEnumerable<Msg.PlayerSeq> players)
    {
        foreach (var player in players)
        {
            foreach (var data in player.SeqData)
            {
                if (FrameCommandHelper.Alloc(data.Type) is not { } command)
                    continue;

                command.PlayerID = player.Index;
                command.Unpack(data);
                yield return command;
            }
        }
    }
}
