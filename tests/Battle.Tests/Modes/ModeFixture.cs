/*
 * Prepares a running battle for the tests of one game mode. The constructor turns the given map
 * objects into fixed entities of the map configuration, builds the battle and runs it for two
 * seconds, so a subclass starts with players and objects in place. Subclasses then move players
 * onto objects, run frames and read the context.
 */
using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>A battle of a game mode on an open map, with two players per camp and the objects of the mode.</summary>
public abstract class ModeFixture : IDisposable
{
    protected const uint Item = 900101;
    protected const uint Objective = 900102;

    private readonly WholeBattle _battle;

    protected ModeFixture(GameMode mode, params MapObject[] mapObjects)
    {
        _battle = new(4, info =>
        {
            info.MapConfig.Mode = mode;
            info.MapConfig.GameTimeSec = 60;
            // X becomes a position on the centre line, and Meta becomes the only entry of the
            // dynamic data, even if it is null.
            info.MapConfig.FixedEntities =
            [
                .. mapObjects.Select(mapObject => new FixedEntityConfig
                {
                    ResId = mapObject.ResId,
                    CampId = mapObject.Camp,
                    Pos = At(mapObject.X),
                    DynMetas = new() { Metas = [mapObject.Meta] },
                }),
            ];
        });
        _battle.RunSeconds(2);
    }

    /// <summary>An object on the horizontal centre line of the map.</summary>
    protected sealed record MapObject(uint ResId, uint Camp, int X, object? Meta = null);

    protected GameContext Context => _battle.Context;
    protected List<BattlePlayer> Players => _battle.Players;

    public void Dispose()
    {
        GC.SuppressFinalize(this);
        _battle.Dispose();
    }

    /// <summary>
    /// The centre line is at y = 10, so At(5) is the point (5, 10) in fixed-point numbers.
    /// </summary>
    protected static Vector2d At(int x) => new(x * FixedMath.One, 10 * FixedMath.One);

    /// <summary>Defines an object that detects units on contact.</summary>
    protected static void DefineObject<T>(uint resId, object? meta = null)
        where T : ComBase => Define(
            resId,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(new ResMetaPhysics2D
            {
                Mask = PhysicsLayer.MapObj,
                TargetMask = PhysicsLayer.Unit,
                Flag = ColliderFlag.Trigger,
                Def = CircleBody(PhysicsLayer.MapObj).Def,
            }),
            Com<T>(meta));

    protected void Run(int frames) => _battle.Run(frames);
    protected void RunSeconds(int seconds) => _battle.RunSeconds(seconds);

    /// <summary>
    /// Places the player at once instead of letting it walk, then runs three frames so that
    /// contacts at the new position can take effect. The player needs a living role entity.
    /// </summary>
    protected void MoveTo(BattlePlayer player, int x)
    {
        player.RoleEntity!.Transform2D.SetPosition(At(x), TransformType.Warp, null);
        Run(3);
    }
}
