namespace Skirmish.Battle;

/// <summary>An input of a skill button.</summary>
[CommandType(Msg.SEQTYPE.Skill)]
public sealed class CommandSkillInput : FrameCommand
{
    public const uint AnglePart = 36000;
    public const uint AxisPart = 10000;

    public int Index;
    public SkillInputType InputType = SkillInputType.Cancel;

    /// <summary>A packed direction or the id of a target.</summary>
    public int Param1;
    public int Param2;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Skill;
    public override void Exec(GameContext logic) => throw new NotSupportedException("CommandSkillInput.Exec");
    public override void Pack(Msg.SeqData data) => throw new NotSupportedException("CommandSkillInput.Pack");
    public override void Unpack(Msg.SeqData msg) => throw new NotSupportedException("CommandSkillInput.Unpack");
}
