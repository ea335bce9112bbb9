namespace Skirmish.Battle;

/// <summary>A camp's base, which may set off along its path.</summary>
[ResMeta(typeof(BaseUnitMeta))]
[DynMeta(typeof(BaseDynData))]
public class ComBaseUnit : ComGameUnit
{
    public GridPathInfo? Path { get; private set; }

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Base | UnitTypeFlag.Building;

    public void ChangeShape() => throw new NotSupportedException("ComBaseUnit.ChangeShape");
    public void BeginMove() => throw new NotSupportedException("ComBaseUnit.BeginMove");
}
