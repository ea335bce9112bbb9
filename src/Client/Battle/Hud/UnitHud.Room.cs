namespace Skirmish.Client;

/// <content>
/// In a close fight bars make way for each other: each lies over those of the fighters below. A name that would lie on somebody's bar
/// steps aside for it: health comes first.
/// </content>
public sealed partial class UnitHud
{
    // Of the way that is left, in each drawn frame.
    private const float RaiseShare = 0.2f;

    // Names come and go in a quarter of a second.
    private const float FadePerSecond = 4;

    // From the middle of a bar to its ends, and to the end of a number behind it, in units of the scene.
    private const float Half = 0.8f, HalfWithNumber = 1.75f;

    // What a name covers above its bar.
    private static readonly Vector2 NameRoom = new(1.6f, 0.8f);

    // What the score covers, as parts of the picture: from the middle to its side, and from the top.
    private static readonly Vector2 Score = new(0.22f, 0.075f);

    // The room between that and a bar, for the name.
    private const float NameShare = 0.045f;

    // By the score and what is announced below it, from the top.
    private static float _covered = Score.Y;

    // Of all players' fighters, the lowest first.
    private static readonly List<UnitHud> Named = [];

    /// <summary>The next bar below it is so far away at least, in units of the scene.</summary>
    public float BarHeight = 0.4f;

    private Vector2 _free;
    private float _raised;

    /// <summary>Where the bar belongs, over its unit.</summary>
    public Vector3 Place { get; set { field = value; Settle(); } }

    /// <summary>Whoever is hidden makes nobody move: that would betray him.</summary>
    private bool TakesRoom => SceneNode is { Active: true, Layer: Layers.Default } && HpNode.ActiveSelf && NameNode!.ActiveSelf;

    private float Left => _free.X - Half;
    private float Right => _free.X + (_lost.IsFresh ? HalfWithNumber : Half);

    private Vector2 Home => SceneNode.Parent!.Position.Flat + Place.Flat;

    /// <summary>Below the score, what is announced there and the upper edge, as long as the fighter himself is.</summary>
    private Vector2 SeenHome
    {
        get
        {
            var (home, feet) = (Home, SceneNode.Parent!.Position.Y);
            var view = GameStuff.CameraClipMax - GameStuff.CameraClipMin;
            var isBehindScore = Math.Abs(home.X - GameStuff.CameraPos.X) < Score.X * view.X + Half;
            var top = GameStuff.CameraClipMax.Y - (isBehindScore ? (_covered + NameShare) * view.Y : BarHeight / 2);
            return home.Y > top && feet < top ? home with { Y = top } : home;
        }
    }

    /// <summary>Somebody's bar or feet lie behind this part of the screen.</summary>
    public static bool IsBehind(Rectangle screen)
    {
        if (!BattleCamera.Instance)
            return false;
        foreach (var bar in Named)
        {
            if (bar.TakesRoom && (Covers(screen, bar.SceneNode) || Covers(screen, bar.SceneNode.Parent!)))
                return true;
        }
        return false;
    }

    private static bool Covers(Rectangle screen, SceneNode thing) =>
        screen.Rect.Contains(screen.PointAt(BattleCamera.Instance!.CtrlCamera.WorldToScreen(thing.Position).AsVector2()));

    /// <summary>Once in each drawn frame, when everybody is where he belongs.</summary>
    public static void MakeRoom()
    {
        _covered = Math.Max(Score.Y, AnnouncementLine.Reach);
        InsertionSorter.InsertionSort(Named, static (a, b) => a.Home.Y.CompareTo(b.Home.Y));
        for (var i = 0; i < Named.Count; i++)
        {
            if (Named[i].TakesRoom)
                Named[i].RiseAbove(i);
        }
        foreach (var bar in Named)
        {
            if (bar.TakesRoom && bar.NameText)
                bar.FadeName(bar.NameText.Color);
        }
    }

    /// <summary>Above those among the first in the list that are in the way.</summary>
    private void RiseAbove(int count)
    {
        _free = SeenHome;
        for (var i = 0; i < count; i++)
        {
            var other = Named[i];
            if (other.TakesRoom && Left < other.Right && other.Left < Right && Math.Abs(other._free.Y - _free.Y) < BarHeight)
                _free.Y = other._free.Y + BarHeight;
        }
        _raised += (_free.Y - Home.Y - _raised) * RaiseShare;
        Settle();
    }

    private void Settle() => SceneNode.LocalPosition = Place with { Y = Place.Y + _raised };

    private void FadeName(Color color)
    {
        var step = FadePerSecond * Clock.Step;
        NameText!.Color = color with { a = Math.Clamp(NameHasRoom() ? 1 : 0, color.a - step, color.a + step) };
    }

    private bool NameHasRoom()
    {
        foreach (var other in Named)
        {
            var way = other._free - _free;
            if (other != this && other.TakesRoom && Math.Abs(way.X) < NameRoom.X && way.Y > 0 && way.Y < NameRoom.Y)
                return false;
        }
        return true;
    }
}
