namespace Skirmish.Battle;

/// <summary>A player's character: follows its player, or a bot while nobody controls it.</summary>
[ResMeta(typeof(ResPlayerUnit))]
[RequireCom(typeof(ComMovement))]
public sealed class ComPlayerUnit : ComGameUnit
{
    public AiPlayer? AI { get; private set; }

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Role;

    public override void UpdateFrame() => throw new NotSupportedException("ComPlayerUnit.UpdateFrame");
}
