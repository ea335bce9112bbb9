namespace Skirmish.Battle;

/// <summary>The player is idle: a bot takes over until his next command.</summary>
[CommandType(Msg.SEQTYPE.Hook)]
public sealed class CommandHook : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Hook;
    public override void Exec(GameContext logic) => GetPlayer(logic)?.IsHangUp = true;
}
