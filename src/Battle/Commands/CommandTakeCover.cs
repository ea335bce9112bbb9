namespace Skirmish.Battle;

/// <summary>Takes cover, or leaves it.</summary>
[CommandType(Msg.SEQTYPE.WeaponSwitch)]
public sealed class CommandTakeCover : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.WeaponSwitch;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandTakeCover.Exec");
}
