namespace Skirmish.Battle;

/// <summary>Sent when the player is idle. A bot takes over until the player's next command.</summary>
[CommandType(Msg.SEQTYPE.Hook)]
public sealed class CommandHook : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Hook;
    public override void Exec(GameContext logic) => GetPlayer(logic)?.IsHangUp = true;
}
