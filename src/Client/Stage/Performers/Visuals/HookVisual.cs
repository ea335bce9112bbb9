namespace Skirmish.Client;

/// <summary>The hand is empty while the hook is out.</summary>
public sealed class HookVisual(SkillHook skill) : IVisual
{
    public void Changed() => ShowHand(!skill.IsOut);
    public void Release() => ShowHand(true);

    private void ShowHand(bool isShown)
    {
        if (skill.Entity.Performer?.Cache.Csc is { } character)
            character.SetBoneSlotsVisable(skill.Meta.HookBone, isShown);
    }
}
