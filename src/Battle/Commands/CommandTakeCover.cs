namespace Skirmish.Battle;

/// <summary>Takes cover, or leaves it.</summary>
[CommandType(Msg.SEQTYPE.WeaponSwitch)]
public sealed class CommandTakeCover : PlayerCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.WeaponSwitch;

    protected override void Exec(BattlePlayer player)
    {
        if (player.RoleEntity?.WeaponCtrl is { } weapons)
            weapons.TakeCover = !weapons.TakeCover;
    }
}
