namespace Skirmish.Battle;

/// <summary>Uses or picks up what lies nearest.</summary>
[CommandType(Msg.SEQTYPE.Prop)]
public sealed class CommandProp : FrameCommand
{
    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Prop;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandProp.Exec");
}
