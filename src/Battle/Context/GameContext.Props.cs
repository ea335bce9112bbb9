namespace Skirmish.Battle;

/// <content>Things that come through the air.</content>
public partial class GameContext
{
    private const long LandingMargin = FixedMath.One / 10;

    /// <summary>Lets an entity fly to a place so far away.</summary>
    public void Throw(Entity entity, long height, Vector2d offset, Entity? source = null)
    {
        var param = GameActionParam.Alloc<GaHitFlyParam>();
        param.Source = source;
        param.Entity = entity;
        param.FlyHeight = height;
        param.BackOffset = offset;
        AddAction<GaHitFly>(param);
    }

    /// <summary>Something new flies out of its place and lands on ground near it.</summary>
    public void ThrowOut(EntityCreateInfo thing, long height, long radius)
    {
        if (EntityMgr.CreateEntity(thing) is not { } entity)
            return;

        var goal = Map.FindNearestPos(thing.Pos + Random.NextPosInRadius(radius), Map.HasGround, LandingMargin);
        Throw(entity, height, goal - thing.Pos);
    }

    /// <summary>Drops so many of the configured things, all over the map unless told where; false when there are none.</summary>
    protected bool DropProps(int count, Func<Vector2d>? place = null)
    {
        var config = GameConfig.Instance;
        if (config.DropDownList.Length == 0)
            return false;

        for (var i = 0; i < count; i++)
        {
            // The thing is drawn before its place.
            var info = new EntityCreateInfo { ResId = config.DropDownEntResId };
            info.AddMeta(new DynDropDownData { EntResId = config.DropDownList[Random.NextInt(config.DropDownList.Length)].Id });
            info.Pos = place?.Invoke() ?? Map.GetRandomPosOnGround(null);
            EntityMgr.CreateEntity(info);
        }
        return true;
    }
}
