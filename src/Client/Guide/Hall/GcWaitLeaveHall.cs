/*
 * Ends at the first frame update without an active lobby, even if there never was one.
 */
namespace Skirmish.Client;

public sealed class GcWaitLeaveHall : GuideWait<GcWaitLeaveHallMeta>
{
    protected override bool IsOver => !HallState.IsInstanceActive;
}
