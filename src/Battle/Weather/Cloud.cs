/*
 * Moves a cloud in a straight line from Start to End. The position is not updated but calculated
 * from the current frame when it is read. ResetPos begins a new path with the same object and
 * notifies its visual.
 */
namespace Skirmish.Battle;

/// <summary>A moving cloud.</summary>
public sealed class Cloud
{
    private readonly GameContext _context;
    private readonly IVisual? _visual;
    private int _startFrame;

    public Cloud(GameContext context)
    {
        _context = context;
        _visual = BattleHost.View.Attach(this);
    }

    public Vector2d Start { get; private set; }
    public Vector2d End { get; private set; }
    public long Scale { get; private set; }
    public bool FlipX { get; private set; }
    public int TotalFrame { get; private set; }
    /// <summary>
    /// Only stored here; CloudGroup sets and compares it.
    /// </summary>
    public int NextLighteningFrame { get; set; }

    public int CurFrame => Math.Min(Frames, TotalFrame);
    /// <summary>
    /// True one frame after the end is reached: with 100 frames, CurPos is End at frame 100 and
    /// Finished follows at 101.
    /// </summary>
    public bool Finished => Frames > TotalFrame;
    /// <summary>
    /// The comparison also avoids a division by zero when TotalFrame is 0.
    /// </summary>
    public Vector2d CurPos => Frames < TotalFrame ? Vector2d.Lerp(Start, End, Frames * FixedMath.One / TotalFrame) : End;

    private int Frames => _context.FrameSynchr.CurrentFrame - _startFrame;

    public void ResetPos(Vector2d start, Vector2d end, long scale, bool flipX, int frames)
    {
        (Start, End, Scale, FlipX, TotalFrame) = (start, end, scale, flipX, frames);
        _startFrame = _context.FrameSynchr.CurrentFrame;
        _visual?.Changed();
    }

    public void Uninitialize() => _visual?.Release();
}
