namespace Skirmish.Battle;

/// <summary>Sends a signal to the team.</summary>
[CommandType(Msg.SEQTYPE.Signal)]
public sealed class CommandSignal : PlayerCommand
{
    public int Id;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Signal;
    public override void Pack(Msg.SeqData data) => data.Signal = new() { Value = Id };
    public override void Unpack(Msg.SeqData msg) => Id = msg.Signal?.Value ?? 0;
    protected override bool CanExec(BattlePlayer player) => player.CtrlEntity != null;
    protected override void Exec(BattlePlayer player) => BattleHost.View.Signal(player, Id);
}
