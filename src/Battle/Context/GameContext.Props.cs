namespace Skirmish.Battle;

/// <content>Things that fall from the sky.</content>
public partial class GameContext
{
    /// <summary>Drops so many of the configured things all over the map; false when there are none.</summary>
    protected bool DropProps(int count)
    {
        var config = GameConfig.Instance;
        if (config.DropDownList.Length == 0)
            return false;

        for (var i = 0; i < count; i++)
        {
            // The thing is drawn before its place.
            var prop = config.DropDownList[Random.NextInt(config.DropDownList.Length)].Id;
            DropProp(prop, Map.GetRandomPosOnGround(null));
        }
        return true;
    }

    protected void DropProp(uint prop, Vector2d pos)
    {
        var info = new EntityCreateInfo { ResId = GameConfig.Instance.DropDownEntResId, Pos = pos };
        info.AddMeta(new DynDropDownData { EntResId = prop });
        EntityMgr.CreateEntity(info);
    }
}
