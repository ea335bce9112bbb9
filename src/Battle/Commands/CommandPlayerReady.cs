namespace Skirmish.Battle;

/// <summary>Has no effect except that it marks the player as online.</summary>
[CommandType(Msg.SEQTYPE.Ready)]
public sealed class CommandPlayerReady : PlayerCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Ready;

    protected override void Exec(BattlePlayer player)
    {
    }
}
