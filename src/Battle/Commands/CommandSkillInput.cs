namespace Skirmish.Battle;

/// <summary>An input of a skill button.</summary>
[CommandType(Msg.SEQTYPE.Skill)]
public sealed class CommandSkillInput : PlayerCommand
{
    // The numbers of steps into which a full turn and the squared length are divided to pack a direction.
    public const uint AnglePart = 36000;
    public const uint AxisPart = 10000;

    // The slot and the type of input are packed into one number.
    private const int InputTypes = 4;

    public int Index;
    public SkillInputType InputType = SkillInputType.Cancel;

    /// <summary>A packed direction or the id of a target, depending on the skill's <see cref="Skill.AimType"/>.</summary>
    public int Param1;
    public int Param2;

    public override Msg.SEQTYPE SeqType => Msg.SEQTYPE.Skill;

    public override void Pack(Msg.SeqData data) => data.Skill = new()
    {
        Index = (uint)(Index * InputTypes + (int)InputType),
        Value1 = Param1,
        Value2 = Param2,
    };

    public override void Unpack(Msg.SeqData msg)
    {
        var skill = msg.Skill ?? new();
        Index = (int)(skill.Index / InputTypes);
        InputType = (SkillInputType)(skill.Index % InputTypes);
        Param1 = skill.Value1;
        Param2 = skill.Value2;
    }

    protected override bool CanExec(BattlePlayer player) => player.RoleEntity != null;

    protected override void Exec(BattlePlayer player)
    {
        if (player.CtrlEntity?.Skill is not { } skills || skills.GetSkillBySlot(Index) is not { } skill)
            return;

        var input = new SkillInput { Index = Index, Type = InputType };
        switch (skill.AimType)
        {
            case CastType.Self:
                input.DirAxis = FrameCommandHelper.UnpackDir((uint)Param1, AnglePart);
                break;

            case CastType.Direction:
            case CastType.Pos:
                input.DirAxis = FrameCommandHelper.UnpackDirAxis((uint)Param1, AnglePart, AxisPart);
                break;

            case CastType.Unit:
                input.TargetId = (uint)Param1;
                break;
        }

        skills.ProcessInput(input);
    }
}
