namespace Skirmish.Client;

/// <summary>The player stands at the door.</summary>
public sealed class LoginState : GameState<LoginState>
{
    public override void OnEnterState(object? arg)
    {
        UIHallBg.CreateInstance();
        UILogin.CreateInstance();
    }

    public override void OnLeaveState()
    {
        UILogin.DestroyInstance();
        UIHallBg.DestroyInstance();
    }
}
