namespace Skirmish.Client;

/// <content>In a close fight bars make way for each other: each lies over those of the fighters below.</content>
public sealed partial class UnitHud
{
    // Of the way that is left, in each drawn frame.
    private const float RaiseShare = 0.2f;

    // What a bar takes up with its name, in units of the scene.
    private static readonly Vector2 Room = new(1.5f, 0.62f);

    // Of all players' fighters, the lowest first.
    private static readonly List<UnitHud> Named = [];

    private Vector2 _free;
    private float _raised;

    /// <summary>Where the bar belongs, over its unit.</summary>
    public Vector3 Place { get; set { field = value; Settle(); } }

    /// <summary>Whoever is hidden makes nobody move: that would betray him.</summary>
    private bool TakesRoom => SceneNode is { Active: true, Layer: Layers.Default } && HpNode.ActiveSelf && NameNode!.ActiveSelf;

    private Vector2 Home => SceneNode.Parent!.Position.Flat + Place.Flat;

    /// <summary>Once in each drawn frame, when everybody is where he belongs.</summary>
    public static void MakeRoom()
    {
        InsertionSorter.InsertionSort(Named, static (a, b) => a.Home.Y.CompareTo(b.Home.Y));
        for (var i = 0; i < Named.Count; i++)
        {
            if (Named[i].TakesRoom)
                Named[i].RiseAbove(i);
        }
    }

    /// <summary>Above those among the first in the list that are in the way.</summary>
    private void RiseAbove(int count)
    {
        var home = Home;
        _free = home;
        for (var i = 0; i < count; i++)
        {
            var way = Vector2.Abs(Named[i]._free - _free);
            if (Named[i].TakesRoom && way.X < Room.X && way.Y < Room.Y)
                _free.Y = Named[i]._free.Y + Room.Y;
        }
        _raised += (_free.Y - home.Y - _raised) * RaiseShare;
        Settle();
    }

    private void Settle() => SceneNode.LocalPosition = Place with { Y = Place.Y + _raised };
}
