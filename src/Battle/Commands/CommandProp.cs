namespace Skirmish.Battle;

/// <summary>Uses what stands nearest, and takes up what lies nearest.</summary>
[CommandType(Msg.SEQTYPE.Prop)]
public sealed class CommandProp : PlayerCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Prop;

    protected override void Exec(BattlePlayer player)
    {
        if (player.RoleEntity is not { } role)
            return;

        ComExecItem.FindNearestItem(role)?.Execute(role);
        if (ComCarryItem.FindNearestItem(role) is { } item)
            role.GetComponent<ComCarryPackage>()?.Carry(item);
    }
}
