namespace Skirmish.Client;

/// <summary>Base class of skill indicators. It follows the skill's owner and measures how far the stick was dragged.</summary>
public abstract class SkillIndicator<T> : PrefabInstance<T>, ISkillIndicator where T : PrefabInstance
{
    private const int MessageMs = 1000;

    public Skill? BindSkill { get; private set; }

    public abstract Vector2? CurrentAxis { get; }
    public abstract Vector2? CurrentSelectPos { get; }

    /// <summary>The last axis of the stick.</summary>
    protected Vector2 InputAxis { get; private set; }

    /// <summary>The total distance that the stick was dragged. Below a threshold, the automatic aim is kept.</summary>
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

    /// <summary>Called once per rendered frame. Moves the indicator to the owner's position and updates the aim.</summary>
    protected abstract void Show(Skill skill);

    /// <summary>Returns the aim as packed command parameter. Returns false if there is no valid aim.</summary>
    protected abstract bool TryGetParam(Skill skill, out uint param);

    /// <summary>Shows a message that there is no target, unless the skill cannot be used anyway.</summary>
    protected static void ShowNoTargetMessage(Skill skill)
    {
        if (skill.ReadyForUse)
            BattleHost.View.Text(TextKind.OverEntity, "SkillInputTips_NoTarget", skill.Entity, MessageMs);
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
