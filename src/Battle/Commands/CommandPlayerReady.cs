namespace Skirmish.Battle;

/// <summary>The player is there, and says nothing else.</summary>
[CommandType(Msg.SEQTYPE.Ready)]
public sealed class CommandPlayerReady : PlayerCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Ready;

    protected override void Exec(BattlePlayer player)
    {
    }
}
