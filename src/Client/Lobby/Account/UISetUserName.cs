namespace Skirmish.Client;

/// <summary>Lets a new player choose a name.</summary>
[ResourceConfig("UI/Hall/UISetUserName")]
public sealed class UISetUserName : UIMenu<UISetUserName>
{
    public NameInput NameInput;

    protected override void Initialize() => NameInput.OnRandom();

    /// <summary>Returns to the title screen, where the player can log in with another account.</summary>
    [Control]
    private void OnClickBack()
    {
        Profile.CancelNew();
        OnlineState.ProcessLogout(platformLogout: true);
    }

    [Control]
    private void OnConfirm()
    {
        if (NameInput.Read() is { } name)
            SelfPlayerInfo.Instance.ModifyUserNameReq(name);
    }
}
