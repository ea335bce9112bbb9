namespace Skirmish.Battle;

/// <content>What a survivor takes: things to eat, better skills, supplies.</content>
public partial class AiPlayerSurvival
{
    private const long UseDist = FixedMath.One / 3;
    private const long StopDist = FixedMath.One / 4;

    private readonly Predicate<Entity> _isUseful;
    private uint _checkLandId;
    private int _normalSkillMinLvl;
    private int _ultimateSkillMinLvl;

    public AiPlayerSurvival() => _isUseful = CheckIsValidSkillItemOrExecItem;

    protected override bool MayCollect => Now - CollectionRefreshTime > Config.CollectionRefreshTime.GetVal(Level) / 2;

    protected override void RefreshCollectionEntity()
    {
        var radius = ScaledSearchRadius;
        var useful = SearchNearestValidSkillItemOrExecItem(radius);
        if (useful != null)
            radius = DistanceTo(useful);
        SetCollection(FindItem(radius, null) ?? useful ?? SearchNearestSupplyItem());
    }

    protected override void UpdateCollection()
    {
        if (CollectionItem is not { } item)
        {
            ChangeState(PlayerAiState.Idle);
            return;
        }
        if (TryEnterGamePlay(-1))
            return;

        var distance = DistanceTo(item);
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
            PickSkillItem(skill);
        else if (item.GetComponent<ComExecItem>() is { } usable)
            usable.Execute(Entity);
        else
            return false;
        return true;
    }

    private void PickSkillItem(ComSkillItem item)
    {
        if (Skill is not { Slots: { Count: > 1 } slots } || DistanceTo(item.Entity) > Entity.Physics2D!.Radius + item.Entity.Physics2D!.Radius)
            return;

        item.PickBy(Entity, item.IsUltimate ? slots.Count - 1 : FindSlot(slots));
    }

    /// <summary>The last empty one, else the first with the weakest skill. The last of all is for the strongest kind.</summary>
    private static int FindSlot(List<SkillSlot> slots)
    {
        var weakest = 0;
        for (var i = slots.Count - 2; i >= 0; i--)
        {
            if (slots[i].DefaultSkill == null)
                return i;
            if (LevelOf(slots[i]) <= LevelOf(slots[weakest]))
                weakest = i;
        }
        return weakest;
    }

    private Entity? SearchNearestValidSkillItemOrExecItem(long radius)
    {
        _checkLandId = Entity.Transform2D.LandId;
        _normalSkillMinLvl = _ultimateSkillMinLvl = int.MaxValue;
        if (Skill is { Slots: { Count: > 0 } slots })
        {
            for (var i = 0; i < slots.Count - 1; i++)
                _normalSkillMinLvl = Math.Min(_normalSkillMinLvl, LevelOf(slots[i]));
            _ultimateSkillMinLvl = LevelOf(slots[^1]);
        }
        return Context.CollisionMgr.FindNearestInCircle(
            Pos, radius, (int)Entity.CampId, CampCheckType.All, (uint)PhysicsLayer.MapObj, _isUseful);
    }

    private bool CheckIsValidSkillItemOrExecItem(Entity entity)
    {
        if (entity.GetComponent<ComSkillItem>() is { SkillRes: { } skill } item)
        {
            return entity.Transform2D.LandId == _checkLandId
                && skill.Lvl > (item.IsUltimate ? _ultimateSkillMinLvl : _normalSkillMinLvl);
        }
        return entity.GetComponent<ComExecItem>() != null;
    }

    /// <summary>Near the bot and near where the square will be.</summary>
    private Entity? SearchNearestSupplyItem()
    {
        var land = Entity.Transform2D.LandId;
        if (land == 0)
            return null;

        var (best, lowest) = ((Entity?)null, long.MaxValue);
        for (var i = 0; i < Mode.SupplyBoxList.Count; i++)
        {
            if (Mode.SupplyBoxList[i] is not { } box || box.Transform2D.LandId != land)
                continue;

            var pos = box.Transform2D.Pos;
            var cost = pos.FastDistance(Mode.DestCenter) / 2 + pos.FastDistance(Pos);
            if (cost < lowest)
                (best, lowest) = (box, cost);
        }
        return best != null && DistanceToCenter(best.Transform2D.Pos) <= Mode.CurRadius * 13 / 10 ? best : null;
    }

    private static bool IsSupplyBox(Entity item) => ComBase.GetComMeta<ResSupplyBox>(item.ResID) != null;

    private long DistanceTo(Entity entity) => entity.Transform2D.Pos.Distance(Pos);

    private static int LevelOf(SkillSlot slot) => slot.DefaultSkill?.Res.Lvl ?? 0;
}
