namespace Skirmish.Battle;

[CommandType(Msg.SEQTYPE.WeaponReload)]
public sealed class CommandReloadWeapon : PlayerCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.WeaponReload;
    protected override bool CanExec(BattlePlayer player) => player.RoleEntity != null;
    protected override void Exec(BattlePlayer player) => player.RoleEntity!.WeaponCtrl?.CurrentWeapon?.ReloadClip();
}
