namespace Skirmish.Battle;

/// <summary>Uses the nearest usable item and picks up the nearest carriable one. If there is neither, uses the carried prop.</summary>
[CommandType(Msg.SEQTYPE.Prop)]
public sealed class CommandProp : PlayerCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Prop;

    protected override void Exec(BattlePlayer player)
    {
        if (player.RoleEntity is not { } role)
            return;

        var isUsed = ComExecItem.FindNearestItem(role)?.Execute(role) == true;
        if (ComCarryItem.FindNearestItem(role) is { } item)
            role.GetComponent<ComCarryPackage>()?.Carry(item);
        else if (!isUsed)
            role.GetComponent<ComPropPackage>()?.UseProp(0);
    }
}
