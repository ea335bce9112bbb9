namespace Skirmish.Client;

/// <summary>
/// Arranges announcements below the score. Visible lines are stacked by <see cref="Rank"/> and move up when there is room.
/// </summary>
public sealed class AnnouncementLine : Component
{
    private const float Gap = 4;

    // Fraction of the remaining distance that a line moves per rendered frame.
    private const float MoveFraction = 0.25f;

    private static readonly List<AnnouncementLine> Shown = [];

    /// <summary>Lines with a lower rank are displayed above this one.</summary>
    public int Rank;

    private float _defaultY;

    /// <summary>How far the visible lines reach down, as a fraction of the screen height; 0 if there are none.</summary>
    public static float CoveredHeight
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

    protected override void OnCreate() => _defaultY = Box.AnchoredPosition.Y;

    protected override void OnEnable()
    {
        Shown.Add(this);
        Move(1);
    }

    protected override void OnDisable() => Shown.Remove(this);

    protected override void OnLateUpdate() => Move(MoveFraction);

    private void Move(float fraction)
    {
        var target = _defaultY;
        foreach (var line in Shown)
        {
            if (line.Rank < Rank)
                target = Math.Min(target, line.Bottom - Gap - (1 - Box.Pivot.Y) * Box.Size.Y);
        }
        var position = Box.AnchoredPosition;
        Box.AnchoredPosition = position with { Y = position.Y + (target - position.Y) * fraction };
    }
}
