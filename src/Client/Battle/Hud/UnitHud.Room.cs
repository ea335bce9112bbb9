namespace Skirmish.Client;

/// <content>
/// Prevents health bars from overlapping: each bar moves above the bars of fighters that stand lower on the screen. A name fades out if
/// it would cover another bar, because health is more important.
/// </content>
public sealed partial class UnitHud
{
    // Fraction of the remaining distance that a bar moves per rendered frame.
    private const float MoveShare = 0.2f;

    // Change of a name's alpha per second.
    private const float FadePerSecond = 4;

    // Half of a bar's width, without and with a number behind it, in scene units.
    private const float Half = 0.8f, HalfWithNumber = 1.75f;

    // The area that a name covers above its bar.
    private static readonly Vector2 NameRoom = new(1.6f, 0.8f);

    // The area that the score covers, as a fraction of the view: half of its width, and its height.
    private static readonly Vector2 Score = new(0.22f, 0.075f);

    // Height reserved for the name between the score and a bar, as a fraction of the view.
    private const float NameShare = 0.045f;

    // Height covered by the score and the announcements below it, as a fraction of the view.
    private static float _coveredHeight = Score.Y;

    // The bars of all players' fighters, sorted from bottom to top.
    private static readonly List<UnitHud> Named = [];

    /// <summary>Minimum vertical distance between two bars, in scene units.</summary>
    public float BarHeight = 0.4f;

    private Vector2 _target;
    private float _offset;

    /// <summary>The bar's default position over its unit, before it moves out of the way.</summary>
    public Vector3 Place { get; set { field = value; ApplyPosition(); } }

    /// <summary>Bars of hidden fighters are ignored, because other bars that move away would reveal their position.</summary>
    private bool IsObstacle => SceneNode is { Active: true, Layer: Layers.Default } && HpNode.ActiveSelf && NameNode!.ActiveSelf;

    private float Left => _target.X - Half;
    private float Right => _target.X + (_lost.IsFresh ? HalfWithNumber : Half);

    private Vector2 Home => SceneNode.Parent!.Position.Flat + Place.Flat;

    /// <summary>
    /// The bar's default position, moved below the score, the announcements and the upper edge of the screen if the fighter itself is
    /// still visible.
    /// </summary>
    private Vector2 VisiblePosition
    {
        get
        {
            var (home, feet) = (Home, SceneNode.Parent!.Position.Y);
            var view = GameStuff.CameraClipMax - GameStuff.CameraClipMin;
            var isBehindScore = Math.Abs(home.X - GameStuff.CameraPos.X) < Score.X * view.X + Half;
            var top = GameStuff.CameraClipMax.Y - (isBehindScore ? (_coveredHeight + NameShare) * view.Y : BarHeight / 2);
            return home.Y > top && feet < top ? home with { Y = top } : home;
        }
    }

    /// <summary>True if the bar or the feet of a player's fighter are behind this part of the screen.</summary>
    public static bool IsBehind(Rectangle screen)
    {
        if (!BattleCamera.Instance)
            return false;
        foreach (var bar in Named)
        {
            if (bar.IsObstacle && (Covers(screen, bar.SceneNode) || Covers(screen, bar.SceneNode.Parent!)))
                return true;
        }
        return false;
    }

    private static bool Covers(Rectangle screen, SceneNode thing) =>
        screen.Rect.Contains(screen.PointAt(BattleCamera.Instance!.CtrlCamera.WorldToScreen(thing.Position).AsVector2()));

    /// <summary>Called once per rendered frame, after all units have moved.</summary>
    public static void ArrangeBars()
    {
        _coveredHeight = Math.Max(Score.Y, AnnouncementLine.Reach);
        InsertionSorter.InsertionSort(Named, static (a, b) => a.Home.Y.CompareTo(b.Home.Y));
        for (var i = 0; i < Named.Count; i++)
        {
            if (Named[i].IsObstacle)
                Named[i].MoveAbove(i);
        }
        foreach (var bar in Named)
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
            var other = Named[i];
            if (other.IsObstacle && Left < other.Right && other.Left < Right && Math.Abs(other._target.Y - _target.Y) < BarHeight)
                _target.Y = other._target.Y + BarHeight;
        }
        _offset += (_target.Y - Home.Y - _offset) * MoveShare;
        ApplyPosition();
    }

    private void ApplyPosition() => SceneNode.LocalPosition = Place with { Y = Place.Y + _offset };

    private void FadeName(Color color)
    {
        var step = FadePerSecond * Clock.Step;
        NameText!.Color = color with { a = Math.Clamp(NameHasRoom() ? 1 : 0, color.a - step, color.a + step) };
    }

    private bool NameHasRoom()
    {
        foreach (var other in Named)
        {
            var way = other._target - _target;
            if (other != this && other.IsObstacle && Math.Abs(way.X) < NameRoom.X && way.Y > 0 && way.Y < NameRoom.Y)
                return false;
        }
        return true;
    }
}
