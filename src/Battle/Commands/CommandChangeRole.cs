namespace Skirmish.Battle;

/// <summary>Takes another role.</summary>
[CommandType(Msg.SEQTYPE.ChangeRole)]
public sealed class CommandChangeRole : FrameCommand
{
    /// <summary>0 asks for a random one.</summary>
    public uint RoleId;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.ChangeRole;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandChangeRole.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandChangeRole.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandChangeRole.Unpack");
}
