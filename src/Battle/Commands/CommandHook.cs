namespace Skirmish.Battle;

/// <summary>Throws the mode's hook.</summary>
[CommandType(Msg.SEQTYPE.Hook)]
public sealed class CommandHook : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Hook;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandHook.Exec");
}
