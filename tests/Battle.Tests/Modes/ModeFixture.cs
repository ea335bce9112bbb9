using static Skirmish.Battle.Tests.BattleFixture;

namespace Skirmish.Battle.Tests;

/// <summary>A battle of a mode on a bare map, with two players for each camp and the things that the mode is about.</summary>
public abstract class ModeFixture : IDisposable
{
    protected const uint Item = 900101;
    protected const uint Place = 900102;

    private readonly WholeBattle _battle;

    protected ModeFixture(GameMode mode, params Thing[] things)
    {
        _battle = new(4, info =>
        {
            info.MapConfig.Mode = mode;
            info.MapConfig.GameTimeSec = 60;
            info.MapConfig.FixedEntities =
            [
                .. things.Select(thing => new FixedEntityConfig
                {
                    ResId = thing.Kind,
                    CampId = thing.Camp,
                    Pos = At(thing.X),
                    DynMetas = new() { Metas = [thing.Meta] },
                }),
            ];
        });
        _battle.RunSeconds(2);
    }

    /// <summary>What stands on the map, halfway up.</summary>
    protected sealed record Thing(uint Kind, uint Camp, int X, object? Meta = null);

    protected GameContext Context => _battle.Context;
    protected List<BattlePlayer> Players => _battle.Players;

    public virtual void Dispose()
    {
        GC.SuppressFinalize(this);
        _battle.Dispose();
    }

    protected static Vector2d At(int x) => new(x * FixedMath.One, 10 * FixedMath.One);

    /// <summary>A thing that units touch.</summary>
    protected static void DefineThing<T>(uint kind, object? meta = null)
        where T : ComBase => Define(
            kind,
            Com<ComTransform2D>(),
            Com<ComPhysics2D>(new ResMetaPhysics2D
            {
                Mask = PhysicsLayer.MapObj,
                TargetMask = PhysicsLayer.Unit,
                Flag = ColliderFlag.Trigger,
                Def = Round(PhysicsLayer.MapObj).Def,
            }),
            Com<T>(meta));

    protected void Run(int frames) => _battle.Run(frames);
    protected void RunSeconds(int seconds) => _battle.RunSeconds(seconds);

    protected void Go(BattlePlayer player, int x)
    {
        player.RoleEntity!.Transform2D.SetPosition(At(x), TransformType.Warp, null);
        Run(3);
    }
}
