namespace Skirmish.Client;

/// <summary>What all kinds of skill indicators do alike: follow their owner and count how far the stick was dragged.</summary>
public abstract class SkillIndicator<T> : PrefabInstance<T>, ISkillIndicator where T : PrefabInstance
{
    private const int TipMs = 1000;

    public Skill? BindSkill { get; private set; }

    public abstract Vector2? CurrentAxis { get; }
    public abstract Vector2? CurrentSelectPos { get; }

    /// <summary>The stick as it was given last.</summary>
    protected Vector2 InputAxis { get; private set; }

    /// <summary>The way of the stick since the beginning. Below a threshold the aim that the skill chose itself stays.</summary>
    protected float DragDist { get; private set; }

    protected bool AutoSelect { get; private set; }

    public void Initialize(Skill skill, Vector2 axis, bool autoSelect)
    {
        BindSkill = skill;
        AutoSelect = autoSelect;
        InputAxis = axis;
        DragDist = 0;
        Begin(skill, axis);
        Follow();
    }

    public void Uninitialize()
    {
        End();
        BindSkill = null;
    }

    public void SetAxis(Vector2 axis)
    {
        DragDist += Vector2.Distance(InputAxis, axis);
        InputAxis = axis;
        if (BindSkill != null)
            Aim(BindSkill, axis);
    }

    public void SendCommand(int slotIdx, SkillInputType inputType)
    {
        if (BindSkill == null || !TryGetParam(BindSkill, out var param))
            return;

        var command = FrameCommandHelper.CreateHostCommand<CommandSkillInput>();
        command.Index = slotIdx;
        command.InputType = inputType;
        command.Param1 = (int)param;
        FrameCommandHelper.Send(command);
    }

    protected abstract void Begin(Skill skill, Vector2 axis);

    protected virtual void End() { }

    protected virtual void Aim(Skill skill, Vector2 axis) { }

    /// <summary>Once a drawn frame: goes to where the owner is drawn and shows the aim.</summary>
    protected abstract void Show(Skill skill);

    /// <summary>The aim as the command carries it; false when there is none.</summary>
    protected abstract bool TryGetParam(Skill skill, out uint param);

    /// <summary>Whoever sleeps knows it.</summary>
    protected static void TellNobodyIsThere(Skill skill)
    {
        if (skill.ReadyForUse)
            BattleHost.View.Text(TextKind.OverEntity, "SkillInputTips_NoTarget", skill.Entity, TipMs);
    }

    protected override void OnLateUpdate() => Follow();

    protected static uint Pack(Vector2 axis) =>
        FrameCommandHelper.PackDirAxis(new Vector2d(axis), CommandSkillInput.AnglePart, CommandSkillInput.AxisPart);

    private void Follow()
    {
        if (BindSkill is { } skill && skill.Entity.IsValidEntity())
            Show(skill);
    }
}
