/*
 * Selects whether ComDestroyWithOwner reacts to the owner's death or its removal.
 */
namespace Skirmish.Battle;

public enum DwoTime
{
    OnOwnerDead,
    OnOwnerDestroy,
}
