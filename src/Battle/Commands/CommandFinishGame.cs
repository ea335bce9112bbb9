namespace Skirmish.Battle;

/// <summary>The server ends the battle.</summary>
[CommandType(Msg.SEQTYPE.GametimeMax)]
public sealed class CommandFinishGame : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.GametimeMax;
    public override void Exec(GameContext logic) => logic.SendFinishSignal();
}
