namespace Skirmish.Client;

/// <summary>An entity whose direction is marked at the edge of the screen while the entity is outside.</summary>
public sealed class ScreenIndicatorItem(Entity entity, ResMetaPerformer res)
{
    public readonly Entity Entity = entity;
    public readonly ResMetaPerformer Res = res;

    /// <summary>True while the marker is visible.</summary>
    public bool Active;

    /// <summary>The area that the marker covers, relative to the center of the screen.</summary>
    public Rect CoveredArea;

    /// <summary>The marker's current offset, which avoids overlaps with other markers.</summary>
    public Vector2 AvoidanceOffset;

    /// <summary>Created when the marker is shown for the first time, and then reused.</summary>
    public UIBattleScreenIndicator? Indicator;
    public SceneNode? Icon;

    public bool IsRole => Entity.Unit is ComPlayerUnit;
    public bool IsBig => Has(EntityIconFlag.BigMode) != Has(EntityIconFlag.ChangeModeWhenHasCamp);

    /// <summary>True if the marker is meant for the local player's side.</summary>
    public bool CheckCamp()
    {
        if (Entity.CampId != GameStuff.HostCamp)
            return Has(EntityIconFlag.VisableForEnemy);
        return Has(EntityIconFlag.VisableForFriend)
            || (Has(EntityIconFlag.VisableForSelf) && Entity.GetOwnerEntity() == GameStuff.HostEntity);
    }

    private bool Has(EntityIconFlag flag) => (Res.IconFlag & flag) != 0;
}
