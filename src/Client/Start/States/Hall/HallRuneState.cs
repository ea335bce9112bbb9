namespace Skirmish.Client;

/// <summary>Where charms are arranged. Whoever comes from a fighter sees the page that he wears.</summary>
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
