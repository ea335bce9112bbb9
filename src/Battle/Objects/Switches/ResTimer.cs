/*
 * Lists the clips that ComTimer checks as its time advances.
 */
namespace Skirmish.Battle;

public class ResTimer
{
    public ResTimerClip[] Clips = [];
}
