namespace Skirmish.Battle;

/// <summary>A tower that is captured by the camp that defeats it. Spawners of the camp that holds it create more units.</summary>
[DynMeta(typeof(DynOccupyTowerUnit))]
public class ComOccupyTowerUnit : ComGameUnit
{
    private DynOccupyTowerUnit? _dynData;
    private uint _lastAtkCamp;

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Tower | UnitTypeFlag.Building;

    protected override void OnUnitInitialize(EntityCreateInfo createInfo)
    {
        _lastAtkCamp = Entity.CampId;
        _dynData = createInfo.GetMeta<DynOccupyTowerUnit>();
        ChangeSpawnCounts(1);
    }

    protected override void OnUnitUninitialize() => _dynData = null;

    protected override void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        base.OnSuffer(sufferEnt, atkEnt, ref info);
        if (atkEnt != null && atkEnt.CampId != Entity.CampId)
            _lastAtkCamp = atkEnt.CampId;
    }

    protected override void OnUnitDieEnd()
    {
        ChangeSpawnCounts(-1);
        Entity.CampId = _lastAtkCamp;
        Revive(FixedMath.One);
        ChangeSpawnCounts(1);
    }

    /// <summary>Only changes the bound spawners that belong to the tower's current camp.</summary>
    private void ChangeSpawnCounts(int sign)
    {
        foreach (var id in _dynData?.BindSpawner ?? [])
        {
            var spawner = Entity.GameContext.Map.GetFixedSpawner(id);
            if (spawner?.Config.CampId == Entity.CampId)
                spawner.ChangeSpawnCount(sign * _dynData!.SpawnCnt);
        }
    }
}
