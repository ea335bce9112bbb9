namespace Skirmish.Client;

/// <summary>A ring on the ground tells the sides: round for friends, with points for enemies. The player's own hero has its arrow.</summary>
public sealed class SideRing : EntitySubPerformer
{
    public SpriteRenderer Friend;
    public SpriteRenderer Enemy;

    protected override void OnInitialize()
    {
        _entity.CampChangeCallback += Show;
        Show(_entity, _entity.CampId);
    }

    protected override void OnUninitialize() => _entity.CampChangeCallback -= Show;

    private void Show(Entity entity, uint camp)
    {
        var side = CampColors.IndexOf(camp);
        Friend.Enabled = side == CampColors.Friend && entity != GameStuff.HostEntity;
        Enemy.Enabled = side != CampColors.Friend;
        Friend.Color = Enemy.Color = CampColors.Of(side);
    }
}
