namespace Skirmish.Battle;

/// <summary>Decides when logical frames run and which commands run in them.</summary>
public interface IFrameSynchr
{
    int MsPerFrame { get; }
    float SecondPerFrame { get; }

    /// <summary>The last frame that ran, counted from 1; 0 before the first.</summary>
    int CurrentFrame { get; }

    /// <summary>Frames that may run before commands are lacking.</summary>
    int FrameLeft { get; }
    long CurrentTimeMs { get; }
    GameContext Context { get; }

    /// <summary>Battle seconds in a real second.</summary>
    float FrameScale { get; }

    /// <summary>Battle seconds already gathered towards the next frame.</summary>
    float FrameOffsetTime { get; }
    Action? PreFrameAction { get; set; }
    Action? FrameAction { get; set; }
    bool IsStarted { get; }
    bool CanStart { get; }
    bool IsSpeedUpMode { get; set; }

    void Start();
    void Stop();

    /// <summary>Runs the frames due for <paramref name="t"/> real seconds and answers how many ran.</summary>
    int Advance(float t, int maxStep);

    /// <summary>Hands over a command of the local player; false when it is refused.</summary>
    bool SendCommand(IFrameCommand command);
    void ExecFrameCommands();
    bool CanStep();
}
