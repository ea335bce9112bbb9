namespace Skirmish.Battle;

/// <summary>Shows an expression above the player's character.</summary>
[CommandType(Msg.SEQTYPE.Emotion)]
public sealed class CommandExpression : PlayerCommand
{
    public int Id;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Emotion;
    public override void Pack(Msg.SeqData data) => data.Emotion = new() { Value = Id };
    public override void Unpack(Msg.SeqData msg) => Id = msg.Emotion?.Value ?? 0;
    protected override bool CanExec(BattlePlayer player) => player.CtrlEntity != null;
    protected override void Exec(BattlePlayer player) => BattleHost.View.Expression(player, Id);
}
