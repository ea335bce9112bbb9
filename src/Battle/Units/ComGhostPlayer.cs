namespace Skirmish.Battle;

/// <summary>A ghost, with which a defeated player watches the battle. It cannot be damaged, selected or touched.</summary>
[RequireCom(typeof(ComMovement))]
public class ComGhostPlayer : ComGameUnit
{
    private static readonly EntityAbnormityType[] GhostStates =
        [EntityAbnormityType.IgnoreDamage, EntityAbnormityType.ForbidSelection, EntityAbnormityType.IgnoreCollision];

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Role;

    protected override void OnUnitInitialize(EntityCreateInfo createInfo) => AddStates(GhostStates);
    protected override void OnUnitUninitialize() => RemoveStates(GhostStates);
}
