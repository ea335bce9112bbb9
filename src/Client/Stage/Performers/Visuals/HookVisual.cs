/*
 * Toggles the slots of the hook's bone on each change; Release shows them again even if the hook
 * is still out.
 */
namespace Skirmish.Client;

/// <summary>Hides the hand while the hook is thrown.</summary>
public sealed class HookVisual(SkillHook skill) : IVisual
{
    public void Changed() => ShowHand(!skill.IsHookThrown);
    public void Release() => ShowHand(true);

    private void ShowHand(bool isShown)
    {
        if (skill.Entity.Performer?.Cache.Csc is { } character)
            character.SetBoneSlotsVisable(skill.Meta.HookBone, isShown);
    }
}
