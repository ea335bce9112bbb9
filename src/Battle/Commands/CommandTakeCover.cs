namespace Skirmish.Battle;

/// <summary>Toggles whether the player takes cover.</summary>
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
