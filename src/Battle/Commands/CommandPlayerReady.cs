namespace Skirmish.Battle;

/// <summary>The player's machine is there.</summary>
[CommandType(Msg.SEQTYPE.Ready)]
public sealed class CommandPlayerReady : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Ready;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandPlayerReady.Exec");
}
