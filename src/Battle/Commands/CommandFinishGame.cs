namespace Skirmish.Battle;

/// <summary>Sent by the server to end the battle.</summary>
[CommandType(Msg.SEQTYPE.GametimeMax)]
public sealed class CommandFinishGame : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.GametimeMax;
    public override void Exec(GameContext logic) => logic.SendFinishSignal();
}
