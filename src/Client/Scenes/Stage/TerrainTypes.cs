/*
 * Builds a small map from a text picture and puts three fighters on it. ChangeMap translates the
 * picture into terrain; Arrange then adds the fighters, starts the rain and schedules
 * ReverseDirection. That timer sends the two fighters in the walker list back and forth, while the
 * third is the one the view follows.
 */
using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>All kinds of terrain, with a fighter walking across each, and the weather effects.</summary>
public sealed class TerrainTypes : BattlePage
{
    /// <summary>
    /// Rows must stay equally long, 20 signs each, and use only signs that the legend in ChangeMap
    /// knows.
    /// </summary>
    private static readonly string[] Picture =
    [
        "....................",
        "..%%..ff............",
        "..%%..ff...p....##..",
        "................##..",
        "....................",
        "..oo....^^^^^...==..",
        "..oo....^^^^^...==..",
        "....................",
        "....................",
        "....................",
    ];

    private readonly List<Entity> _walkers = [];
    private float _direction = 1;

    protected override void ChangeMap(GameCreateInfo info)
    {
        var map = new MapConfig { ExtL = 4, ExtR = 4, ExtT = 4, ExtB = 4 };
        (string Sign, uint Terrain)[] legend = [(".", 0), ("#", 1), ("=", 2), ("%", 3), ("o", 4), ("^", 21), ("f", 22), ("p", 23)];
        new MapPicture
        {
            Legend = [.. legend.Select(entry => new MapSign { Sign = entry.Sign, Surface = 1, Terrain = entry.Terrain })],
            Rows = Picture, Around = 2,
        }.Apply(map);
        info.MapConfig = map;
    }

    protected override void Arrange()
    {
        _walkers.Add(Add(11, -7, 3));
        _walkers.Add(Add(12, -3, 2.4f));
        GameStuff.LockEntity = Add(13, 1.5f, 3.1f);
        ShowRain();
        Delay(ReverseDirection, 0.2f, 1.6f);
    }

    private void ShowRain()
    {
        var camera = GameWorld.Instance.GameCamera.CtrlCamera;
        // The rain hangs on the camera's node and so moves with it. Camera and velocity are set
        // before Refresh applies them.
        var rain = GameObjectPoolMgr.Alloc(GameConfig.Instance.Weather.RainRes, camera.SceneNode)!.Get<ScreenRain>()!;
        (rain.Camera, rain.ExtVel) = (camera, new(3, 0, 0));
        rain.Refresh();
    }

    private void ReverseDirection()
    {
        // The sign flips before the move, so the first walk goes left although the field starts at
        // 1. Walkers without a ComMovement are passed over.
        _direction = -_direction;
        foreach (var walker in _walkers)
            (walker.Movable as ComMovement)?.InternalMoveDirection(new(_direction > 0 ? FixedMath.One : -FixedMath.One, 0));
    }
}
