/*
 * Decides what moves on the way back: the hook alone, the hook with its target, or the owner.
 */
namespace Skirmish.Battle;

public enum HookActionType
{
    HookBack,
    PullTarget,
    PullOwner,
}
