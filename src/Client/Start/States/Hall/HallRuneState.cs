namespace Skirmish.Client;

/// <summary>The player's charms. Coming from a fighter, he sees the page of charms that this fighter wears.</summary>
public sealed class HallRuneState : HallScreenState<HallRuneState, UIHallRune>
{
    public override void OnEnterState(object? arg)
    {
        base.OnEnterState(arg);
        if (arg is uint page)
            UIHallRune.Instance.ShowPage(page);
    }

    public override void OnLeaveState()
    {
        UIPopupRune.DestroyInstance();
        UIHallRuneTJ.DestroyInstance();
        base.OnLeaveState();
    }
}
