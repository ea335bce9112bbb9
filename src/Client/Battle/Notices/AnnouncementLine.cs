namespace Skirmish.Client;

/// <summary>
/// A line below the score. All announcements have this one place: those that show at the same time stand one below the other, what
/// matters most on top, and move up when there is room.
/// </summary>
public sealed class AnnouncementLine : Component
{
    private const float Gap = 4;

    // Of the way that is left, in each drawn frame.
    private const float MoveShare = 0.25f;

    private static readonly List<AnnouncementLine> Shown = [];

    /// <summary>Lines with a smaller number stand above it.</summary>
    public int Rank;

    private float _highest;

    /// <summary>How far down the lowest one reaches that shows now, as a part of the screen; 0 without any.</summary>
    public static float Reach
    {
        get
        {
            var lowest = 0f;
            foreach (var line in Shown)
                lowest = Math.Min(lowest, line.Bottom);
            return -lowest / Canvas.ScreenSize.Y;
        }
    }

    private Rectangle Box => SceneNode.Rectangle!;

    private float Bottom => Box.AnchoredPosition.Y - Box.Pivot.Y * Box.Size.Y;

    protected override void OnCreate() => _highest = Box.AnchoredPosition.Y;

    protected override void OnEnable()
    {
        Shown.Add(this);
        Move(1);
    }

    protected override void OnDisable() => Shown.Remove(this);

    protected override void OnLateUpdate() => Move(MoveShare);

    private void Move(float share)
    {
        var free = _highest;
        foreach (var line in Shown)
        {
            if (line.Rank < Rank)
                free = Math.Min(free, line.Bottom - Gap - (1 - Box.Pivot.Y) * Box.Size.Y);
        }
        var place = Box.AnchoredPosition;
        Box.AnchoredPosition = place with { Y = place.Y + (free - place.Y) * share };
    }
}
