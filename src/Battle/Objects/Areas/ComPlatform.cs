namespace Skirmish.Battle;

/// <summary>
/// Moves the entities that stand on its entity along with it. Units only stand on colliders of the layer <see cref="PhysicsLayer.Ground"/>.
/// </summary>
[RequireCom(typeof(ComPhysics2D))]
public sealed class ComPlatform : ComBase
{
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onPosChange;

    public ComPlatform() => _onPosChange = OnPosChange;

    protected override void OnEnable() => Entity.Transform2D.PosChangeDelg += _onPosChange;
    protected override void OnDisable() => Entity.Transform2D.PosChangeDelg -= _onPosChange;

    private void OnPosChange(Vector2d pos, Vector2d deltaPos, TransformType tt, object? causer)
    {
        var platform = Entity.Physics2D!.MainCollider;
        foreach (var rider in platform.GetRobustContactObjects<Entity>())
        {
            if (IsOn(platform, rider))
                rider.Transform2D.ChangePosition(deltaPos, TransformType.Effect, Entity);
        }
    }

    // If platforms overlap, the rider's terrain handler decides which one counts. Riders without one only need to touch the platform.
    private static bool IsOn(SimCollider platform, Entity rider)
    {
        var body = rider.Physics2D!.MainCollider;
        return !body.IsStatic
            && (rider.TerrainHandler is { } terrainHandler ? terrainHandler.CurrentGround == platform : platform.CheckContract(body));
    }
}
