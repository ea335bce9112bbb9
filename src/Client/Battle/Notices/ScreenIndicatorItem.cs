namespace Skirmish.Client;

/// <summary>An entity that gets a marker at the edge of the screen whenever it is outside.</summary>
public sealed class ScreenIndicatorItem(Entity entity, ResMetaPerformer res)
{
    public readonly Entity Entity = entity;
    public readonly ResMetaPerformer Res = res;

    /// <summary>The marker is shown.</summary>
    public bool Active;

    /// <summary>What the marker takes up, from the middle of the screen.</summary>
    public Rect Taken;

    /// <summary>How far it has stepped out of the way of others by now.</summary>
    public Vector2 Aside;

    /// <summary>Made when first shown, then kept.</summary>
    public UIBattleScreenIndicator? Indicator;
    public SceneNode? Icon;

    public bool IsRole => Entity.Unit is ComPlayerUnit;
    public bool IsBig => Has(EntityIconFlag.BigMode) != Has(EntityIconFlag.ChangeModeWhenHasCamp);

    /// <summary>Whether the player's side is to see the marker.</summary>
    public bool CheckCamp()
    {
        if (Entity.CampId != GameStuff.HostCamp)
            return Has(EntityIconFlag.VisableForEnemy);
        return Has(EntityIconFlag.VisableForFriend)
            || (Has(EntityIconFlag.VisableForSelf) && Entity.GetOwnerEntity() == GameStuff.HostEntity);
    }

    private bool Has(EntityIconFlag flag) => (Res.IconFlag & flag) != 0;
}
