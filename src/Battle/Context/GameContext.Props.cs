namespace Skirmish.Battle;

/// <content>Entities that fly or fall to their position.</content>
public partial class GameContext
{
    private const long LandingMargin = FixedMath.One / 10;

    /// <summary>Makes an entity fly to a position with this offset from its current one.</summary>
    public void Throw(Entity entity, long height, Vector2d offset, Entity? source = null)
    {
        var param = GameActionParam.Alloc<GaHitFlyParam>();
        param.Source = source;
        param.Entity = entity;
        param.FlyHeight = height;
        param.BackOffset = offset;
        AddAction<GaHitFly>(param);
    }

    /// <summary>Creates an entity that flies away from its position and lands on ground nearby.</summary>
    public void SpawnThrown(EntityCreateInfo info, long height, long radius)
    {
        if (EntityMgr.CreateEntity(info) is not { } entity)
            return;

        var landingPos = Map.FindNearestPos(info.Pos + Random.NextPosInRadius(radius), Map.HasGround, LandingMargin);
        Throw(entity, height, landingPos - info.Pos);
    }

    /// <summary>Drops random items from the configured list, at random positions by default. Returns false if the list is empty.</summary>
    protected bool DropProps(int count, Func<Vector2d>? getPos = null)
    {
        var config = GameConfig.Instance;
        if (config.DropDownList.Length == 0)
            return false;

        for (var i = 0; i < count; i++)
        {
            // All clients must draw the item before its position.
            var info = new EntityCreateInfo { ResId = config.DropDownEntResId };
            info.AddMeta(new DynDropDownData { EntResId = config.DropDownList[Random.NextInt(config.DropDownList.Length)].Id });
            info.Pos = getPos?.Invoke() ?? Map.GetRandomPosOnGround(null);
            EntityMgr.CreateEntity(info);
        }
        return true;
    }
}
