/*
 * Releases the guide's battle, then brings the player to the lobby screen named in the settings,
 * directly if the lobby is active, or else by storing the name before entering.
 */
namespace Skirmish.Client;

public sealed class GcEnterHall : GuideAction<GcEnterHallMeta>
{
    protected override void Act()
    {
        Guide.ReleaseBattle();
        if (Meta.ClosePopup && Meta.StateName == HallMainState.Name)
            SuppressPopups();
        if (HallState.IsInstanceActive)
        {
            if (Meta.StateName != "")
                HallState.Fsm.EnterState(Meta.StateName);
            return;
        }
        if (Meta.StateName != "")
            HallState.ForceEnterState = Meta.StateName;
        HallState.ProcessEnterHall();
    }

    private static void SuppressPopups()
    {
        // Without an active main screen there is nothing to close yet, so a flag is set instead.
        if (HallMainState.IsInstanceActive)
            HallMainState.Instance!.ClosePopups();
        else
            HallMainState.DontShowPopups = true;
    }
}
