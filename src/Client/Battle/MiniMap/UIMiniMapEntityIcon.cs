namespace Skirmish.Client;

/// <summary>Follows an entity on the small map, wherever the watched camp sees it.</summary>
public class UIMiniMapEntityIcon : PrefabInstance<UIMiniMapEntityIcon>
{
    public MinimapEntityIconType IconType;
    public Image Icon;

    /// <summary>Has the colour of the entity's side.</summary>
    [Optional] public Image? Col;

    /// <summary>The shapes of <see cref="Col"/>: for the own side, the other one, and what belongs to nobody.</summary>
    [Optional] public Sprite[] Forms = [];

    /// <summary>Turns with the entity.</summary>
    public bool Rot;

    /// <summary>Keys of what a signal at this place says, to the entity's own side and to the other.</summary>
    public string SelfSignal = "", EnemySignal = "";

    private PoolObjectHandle<Entity> _entity;

    public Entity? Entity => _entity.Value;

    protected float Scale { get; private set; }

    public void InitEntity(Entity entity, float scale)
    {
        (_entity, Scale) = (entity, scale);
        OnInitEntity(entity);
        Refresh();
    }

    public void UninitEntity()
    {
        OnUninitEntity();
        _entity = null;
    }

    /// <summary>False when the entity is gone.</summary>
    public virtual bool Refresh()
    {
        if (Entity is not { } entity)
            return false;

        var shown = entity.IsVisableForCamp(GameStuff.LockCamp);
        SceneNode.SetActive(shown);
        if (!shown)
            return true;

        Place(entity);
        if (Rot)
            SceneNode.LocalAngle = float.RadiansToDegrees(FixedMath.FixToFloat(entity.Transform2D.Angle));
        if (IconType == MinimapEntityIconType.Unit && entity.Unit is { } unit)
            Icon.FillAmount = FixedMath.FixToFloat(unit.HpAttr.ValueRatio);
        return true;
    }

    protected virtual void OnInitEntity(Entity entity)
    {
        if (Col)
        {
            Col.Color = ColorOf(entity);
            Col.Sprite = Forms.Length == 0 ? Col.Sprite : Forms[CampColors.IndexOf(entity.CampId)];
        }
        if (IconType == MinimapEntityIconType.Role && entity.OwnerPlayer is { } player)
            Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, entity.GameContext.Options.GetOrgRoleId(player.RoleId));
    }

    protected virtual void OnUninitEntity() { }

    protected void Place(Entity entity) => SceneNode.LocalPosition = new(entity.Transform2D.Pos.ToVector2() * Scale, 0);

    /// <summary>All that the player owns is in the player's own colour.</summary>
    private static Color ColorOf(Entity entity) =>
        entity.OwnerPlayer is { } player ? CampColors.Of(player) : CampColors.Of(entity.CampId);
}

public enum MinimapEntityIconType
{
    Default,

    /// <summary>The portrait of the role.</summary>
    Role,

    /// <summary>As full as the unit is healthy.</summary>
    Unit,
    Wild,
}
