namespace Skirmish.Battle;

public class SkillAreaTraceEntityMeta
{
    [ResId(typeof(EntityRes))] public uint EntResId;
    public long Height;
    public long Radius = 5_000_000;
    public long Speed = 1_000_000;
    public CampTypeMask TargetCamp = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetType = UnitTypeFlag.AllUnit;
    /// <summary>Unused. Only kept for existing records: targets are filtered by <see cref="SkillRes.TgtFilter"/>.</summary>
    public TargetFilterRes[] Filter = [];
    public int SearchItvlMs = 500;
    public string Aduio = "";
}
