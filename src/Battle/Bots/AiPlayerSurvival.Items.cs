/*
 * Looks for an item, walks to it and uses it. RefreshCollectionEntity picks the item, with a
 * search that first refreshes the shared _needs, because the IsUseful filter reads them.
 * UpdateCollection then runs while the bot collects, and returns to idle once the item is used,
 * gone or too far away.
 */
namespace Skirmish.Battle;

/// <content>Items that the bot uses: healing items, better skills and supplies.</content>
public partial class AiPlayerSurvival
{
    private const long UseDist = FixedMath.One / 3;
    /// <summary>
    /// Must stay below UseDist, or the walk would end before the item can be used.
    /// </summary>
    private const long StopDist = FixedMath.One / 4;

    private readonly SkillNeeds _needs = new();
    private readonly Predicate<Entity> _isUseful;

    public AiPlayerSurvival() => _isUseful = IsUseful;

    protected override bool CanCollect => Now - CollectionRefreshTime > Config.CollectionRefreshTime.GetVal(Level) / 2;

    protected override void RefreshCollectionEntity()
    {
        var radius = ScaledSearchRadius;
        var useful = SearchNearestValidSkillItemOrExecItem(radius);
        // A useful item shrinks the radius, so that another item wins only if it is about as near
        // or nearer. A supply is the last choice.
        if (useful != null)
            radius = DistanceTo(useful);
        SetCollection(FindItem(radius, null) ?? useful ?? Mode.FindSupply(Entity));
    }

    protected override void UpdateCollection()
    {
        if (CollectionItem is not { } item)
        {
            ChangeState(PlayerAiState.Idle);
            return;
        }
        // The override in this class ignores the priority and succeeds only at a low safe factor,
        // so reaching safety comes before the item.
        if (TryEnterGamePlay(-1))
            return;

        var distance = DistanceTo(item);
        // Supply boxes are exempt, as FindSupply is not given the search radius.
        if (distance > 2 * SearchRadius && !IsSupplyBox(item))
            ChangeState(PlayerAiState.Idle);
        else if (distance >= UseDist)
            Move.PathFindingToTarget(item, StopDist, 2000, 1000, true);
        else if (Use(item))
            ChangeState(PlayerAiState.Idle);
    }

    private bool Use(Entity item)
    {
        if (item.GetComponent<ComSkillItem>() is { } skill)
            SkillNeeds.Pick(Entity, skill);
        else if (item.GetComponent<ComExecItem>() is { } usable)
            usable.Execute(Entity);
        else
            return false;
        return true;
    }

    private Entity? SearchNearestValidSkillItemOrExecItem(long radius)
    {
        _needs.Refresh(Entity);
        return Context.CollisionMgr.FindNearestInCircle(
            Pos, radius, (int)Entity.CampId, CampCheckType.All, (uint)PhysicsLayer.MapObj, _isUseful);
    }

    /// <summary>
    /// A skill item without SkillRes falls through to the ComExecItem test.
    /// </summary>
    private bool IsUseful(Entity entity) =>
        entity.GetComponent<ComSkillItem>() is { SkillRes: not null } item
            ? _needs.IsImprovement(item)
            : entity.GetComponent<ComExecItem>() != null;

    private static bool IsSupplyBox(Entity item) => ComBase.GetComMeta<ResSupplyBox>(item.ResID) != null;

    private long DistanceTo(Entity entity) => entity.Transform2D.Pos.Distance(Pos);
}
