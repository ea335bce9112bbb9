namespace Skirmish.Client;

/// <summary>An icon that follows an entity on the minimap. Hidden while the entity is invisible to the followed player's side.</summary>
public class UIMiniMapEntityIcon : PrefabInstance<UIMiniMapEntityIcon>
{
    public MinimapEntityIconType IconType;
    public Image Icon;

    /// <summary>Has the colour of the entity's side.</summary>
    [Optional] public Image? Col;

    /// <summary>The sprites of <see cref="Col"/> for own, enemy and neutral entities.</summary>
    [Optional] public Sprite[] Forms = [];

    /// <summary>If true, the icon rotates with the entity.</summary>
    public bool Rot;

    /// <summary>Text keys of a signal at this position, for entities of the sender's side and of the other side.</summary>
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

    /// <summary>Returns false if the entity no longer exists.</summary>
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
            Col.Color = CampColors.Of(entity);
            Col.Sprite = Forms.Length == 0 ? Col.Sprite : Forms[CampColors.IndexOf(entity.CampId)];
        }
        if (IconType == MinimapEntityIconType.Role && entity.OwnerPlayer is { } player)
            Icon.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, entity.GameContext.Options.GetOrgRoleId(player.RoleId));
    }

    protected virtual void OnUninitEntity() { }

    protected void Place(Entity entity) => SceneNode.LocalPosition = new(entity.Transform2D.Pos.ToVector2() * Scale, 0);
}

public enum MinimapEntityIconType
{
    Default,

    /// <summary>Shows the fighter's portrait.</summary>
    Role,

    /// <summary>The icon is filled according to the unit's health.</summary>
    Unit,
    Wild,
}
