namespace Skirmish.Battle;

/// <summary>Sent when the player has disconnected. A bot takes over.</summary>
[CommandType(Msg.SEQTYPE.Offline)]
public sealed class CommandOffline : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Offline;
    public override void Exec(GameContext logic) => GetPlayer(logic)?.IsOnline = false;
}
