namespace Skirmish.Battle;

/// <summary>Decides when simulation frames run, and which commands run in them.</summary>
public interface IFrameSynchr
{
    int MsPerFrame { get; }
    float SecondPerFrame { get; }

    /// <summary>The frame that is running or has run last. The first one is 1. 0 before the first frame.</summary>
    int CurrentFrame { get; }

    /// <summary>The number of frames that can run with the commands received so far.</summary>
    int FrameLeft { get; }
    long CurrentTimeMs { get; }
    GameContext Context { get; }

    /// <summary>The speed: battle seconds per real second.</summary>
    float FrameScale { get; }

    /// <summary>The battle time in seconds that has passed since the last frame.</summary>
    float FrameOffsetTime { get; }
    Action? PreFrameAction { get; set; }

    /// <summary>Runs the simulation of one frame. Set by the battle.</summary>
    Action? FrameAction { get; set; }
    bool IsStarted { get; }
    bool CanStart { get; }
    bool IsSpeedUpMode { get; set; }

    void Start();
    void Stop();

    /// <summary>Runs the frames that are due after <paramref name="t"/> more real seconds. Returns the number of frames.</summary>
    int Advance(float t, int maxStep);

    /// <summary>Sends a command of the local player. Returns false if it was rejected.</summary>
    bool SendCommand(IFrameCommand command);
    void ExecFrameCommands();
    bool CanStep();
}
