/*
 * Holds the clips that ComTimer runs in addition to its record's.
 */
namespace Skirmish.Battle;

public class DynTimerData : DynMeta
{
    public ResTimerClip[] Clips = [];
}
