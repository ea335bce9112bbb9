namespace Skirmish.Battle;

/// <summary>A mode in which two camps destroy each other's towers and base. When the time is up, the base with more health wins.</summary>
public abstract class BaseRaceContext<TCfg> : GameContext<TCfg>, IBaseInfoMonitor
    where TCfg : GameModeConfig
{
    private const long TowerRadius = 5 * FixedMath.One;
    private const int TowerPriority = 10;
    private const int BasePriority = 5;

    /// <summary>The bases of both camps.</summary>
    public PoolObjectHandleList<Entity> BaseList { get; } = [];
    public PoolObjectHandleList<Entity> TowerList { get; } = [];

    protected abstract int BaseUnitPower { get; }

    public Entity? GetCampBaseEntity(uint campId)
    {
        for (var i = 0; i < BaseList.Count; i++)
        {
            if (BaseList[i] is { } entity && entity.CampId == campId)
                return entity;
        }
        return null;
    }

    public override uint GetWinCamp() => GameCommon.GetLeader(GetBaseHealth(1), GetBaseHealth(2));

    /// <summary>The nearest enemy tower. The enemy base if no tower is left.</summary>
    public override bool GetGameTargetInfo(Entity srcEnt, out Entity? targetEnt, out long radius, out int priority)
    {
        targetEnt = null;
        var nearest = long.MaxValue;
        for (var i = 0; i < TowerList.Count; i++)
        {
            if (TowerList[i] is not { } tower || tower.CampId == srcEnt.CampId)
                continue;

            var distance = tower.Transform2D.Pos.FastDistance(srcEnt.Transform2D.Pos);
            if (distance < nearest)
                (targetEnt, nearest) = (tower, distance);
        }

        if (targetEnt != null)
        {
            (radius, priority) = (TowerRadius, TowerPriority);
            return true;
        }

        targetEnt = GetCampBaseEntity(GameCommon.OtherCamp(srcEnt.CampId));
        (radius, priority) = (targetEnt?.Physics2D?.Radius ?? 0, BasePriority);
        return targetEnt != null;
    }

    /// <summary>The total health of the camp's units. The base has a higher weight.</summary>
    public override long GetTeamWinPower(BattleTeam team)
    {
        var power = 0L;
        foreach (var unit in GameUnitList)
        {
            if (unit.Entity.CampId == team.CampId)
                power += unit.HpAttr.Value / FixedMath.One * (unit is ComBaseUnit ? BaseUnitPower : 1);
        }
        return power;
    }

    protected override void OnInitialize()
    {
        foreach (var unit in GameUnitList)
        {
            if ((unit.UnitFlag & UnitTypeFlag.Tower) != 0)
                TowerList.Add(unit.Entity);
            if ((unit.UnitFlag & UnitTypeFlag.Base) != 0)
                BaseList.Add(unit.Entity);
        }
    }

    protected override bool CheckFinish() => base.CheckFinish() || GetBaseHealth(1) == 0 || GetBaseHealth(2) == 0;

    protected override void FillResultDataEx(GameResultData result)
    {
        for (var camp = 1u; camp <= 2; camp++)
            result.CampValues[(int)camp - 1] = (uint)((GetCampBaseEntity(camp)?.Attr.GetAttrRatio(AttrType.Hp) ?? 0) * 100 / FixedMath.One);
    }

    // A base that no longer exists has no health.
    private long GetBaseHealth(uint camp) => GetCampBaseEntity(camp)?.Attr.GetAttrValue(AttrType.Hp) ?? 0;
}
