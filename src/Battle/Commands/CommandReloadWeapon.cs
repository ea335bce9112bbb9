namespace Skirmish.Battle;

/// <summary>Reloads the weapon.</summary>
[CommandType(Msg.SEQTYPE.WeaponReload)]
public sealed class CommandReloadWeapon : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.WeaponReload;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandReloadWeapon.Exec");
}
