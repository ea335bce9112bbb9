namespace Skirmish.Client;

public sealed class GcWaitSkillValid : GuideWait<GcWaitSkillValidMeta>
{
    protected override bool IsOver => GameStuff.HostEntity?.Skill?.GetSkillBySlot(Meta.BtnIdx)
        is { State: SkillState.Ready, ReadyForUse: true, CanUse: true };
}
