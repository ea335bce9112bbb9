namespace Skirmish.Battle;

/// <summary>A monster: guards its place or follows its path, and chases what comes near.</summary>
[ResMeta(typeof(ResMonsterUnit))]
[DynMeta(typeof(MonsterDynData))]
public class ComMonsterUnit : ComGameUnit
{
    public ResMonsterUnit MonsterMeta { get; private set; } = null!;

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Monster | UnitTypeFlag.WildMonster;

    public bool CheckFlag(MonsterAiFlag flag) => (MonsterMeta.AiFlag & flag) != 0;

    /// <summary>Takes the path of the present camp.</summary>
    public void RefreshPath() => throw new NotSupportedException("ComMonsterUnit.RefreshPath");
}
