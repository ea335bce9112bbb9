namespace Skirmish.Client;

/// <content>
/// Prevents health bars from overlapping: each bar moves above the bars of fighters that stand lower on the screen. A name fades out if
/// it would cover another bar, because health is more important.
/// </content>
public sealed partial class UnitHud
{
    // Fraction of the remaining distance that a bar moves per rendered frame.
    private const float MoveFraction = 0.2f;

    // Change of a name's alpha per second.
    private const float FadePerSecond = 4;

    // Half of a bar's width, without and with a number at its end, in scene units.
    private const float HalfWidth = 0.8f, HalfWidthWithNumber = 1.75f;

    // The area that a name covers above its bar.
    private static readonly Vector2 NameArea = new(1.6f, 0.8f);

    // The area that the score covers, as a fraction of the view: half of its width, and its height.
    private static readonly Vector2 ScoreArea = new(0.22f, 0.075f);

    // Height reserved for the name between the score and a bar, as a fraction of the view.
    private const float NameHeight = 0.045f;

    // Height covered by the score and the announcements below it, as a fraction of the view.
    private static float _coveredHeight = ScoreArea.Y;

    // The bars of all players' fighters, sorted from bottom to top.
    private static readonly List<UnitHud> PlayerBars = [];

    /// <summary>Minimum vertical distance between two bars, in scene units.</summary>
    public float BarHeight = 0.4f;

    private Vector2 _target;
    private float _offset;

    /// <summary>The bar's default position relative to its unit, before it moves to avoid other bars.</summary>
    public Vector3 DefaultPosition { get; set { field = value; ApplyPosition(); } }

    /// <summary>Bars of hidden fighters are ignored, because other bars that move away would reveal their position.</summary>
    private bool IsObstacle => SceneNode is { Active: true, Layer: Layers.Default } && HpNode.ActiveSelf && NameNode!.ActiveSelf;

    private float Left => _target.X - HalfWidth;
    private float Right => _target.X + (_lost.ReservesSpace ? HalfWidthWithNumber : HalfWidth);

    private Vector2 DefaultScenePosition => SceneNode.Parent!.Position.Flat + DefaultPosition.Flat;

    /// <summary>
    /// The bar's default position, moved below the score, the announcements and the upper edge of the screen if the fighter itself is
    /// still visible.
    /// </summary>
    private Vector2 VisiblePosition
    {
        get
        {
            var (position, feet) = (DefaultScenePosition, SceneNode.Parent!.Position.Y);
            var view = GameStuff.CameraClipMax - GameStuff.CameraClipMin;
            var isBehindScore = Math.Abs(position.X - GameStuff.CameraPos.X) < ScoreArea.X * view.X + HalfWidth;
            var top = GameStuff.CameraClipMax.Y - (isBehindScore ? (_coveredHeight + NameHeight) * view.Y : BarHeight / 2);
            return position.Y > top && feet < top ? position with { Y = top } : position;
        }
    }

    /// <summary>True if the bar or the feet of a player's fighter are behind this part of the screen.</summary>
    public static bool IsBehind(Rectangle screen)
    {
        if (!BattleCamera.Instance)
            return false;
        foreach (var bar in PlayerBars)
        {
            if (bar.IsObstacle && (Covers(screen, bar.SceneNode) || Covers(screen, bar.SceneNode.Parent!)))
                return true;
        }
        return false;
    }

    private static bool Covers(Rectangle screen, SceneNode node) =>
        screen.Rect.Contains(screen.PointAt(BattleCamera.Instance!.CtrlCamera.WorldToScreen(node.Position).AsVector2()));

    /// <summary>Called once per rendered frame, after all units have moved.</summary>
    public static void ArrangeBars()
    {
        _coveredHeight = Math.Max(ScoreArea.Y, AnnouncementLine.CoveredHeight);
        InsertionSorter.InsertionSort(PlayerBars, static (a, b) => a.DefaultScenePosition.Y.CompareTo(b.DefaultScenePosition.Y));
        for (var i = 0; i < PlayerBars.Count; i++)
        {
            if (PlayerBars[i].IsObstacle)
                PlayerBars[i].MoveAbove(i);
        }
        foreach (var bar in PlayerBars)
        {
            if (bar.IsObstacle && bar.NameText)
                bar.FadeName(bar.NameText.Color);
        }
    }

    /// <summary>Moves this bar above those of the first <paramref name="count"/> bars that it would overlap.</summary>
    private void MoveAbove(int count)
    {
        _target = VisiblePosition;
        for (var i = 0; i < count; i++)
        {
            var other = PlayerBars[i];
            if (other.IsObstacle && Left < other.Right && other.Left < Right && Math.Abs(other._target.Y - _target.Y) < BarHeight)
                _target.Y = other._target.Y + BarHeight;
        }
        _offset += (_target.Y - DefaultScenePosition.Y - _offset) * MoveFraction;
        ApplyPosition();
    }

    private void ApplyPosition() => SceneNode.LocalPosition = DefaultPosition with { Y = DefaultPosition.Y + _offset };

    private void FadeName(Color color)
    {
        var step = FadePerSecond * Clock.DeltaTime;
        NameText!.Color = color with { a = Math.Clamp(IsNameAreaFree() ? 1 : 0, color.a - step, color.a + step) };
    }

    private bool IsNameAreaFree()
    {
        foreach (var other in PlayerBars)
        {
            var offset = other._target - _target;
            if (other != this && other.IsObstacle && Math.Abs(offset.X) < NameArea.X && offset.Y > 0 && offset.Y < NameArea.Y)
                return false;
        }
        return true;
    }
}
