namespace Skirmish.Client;

/// <summary>A new player chooses his name.</summary>
[ResourceConfig("UI/Hall/UISetUserName")]
public sealed class UISetUserName : UIMenu<UISetUserName>
{
    public NameInput NameInput;

    /// <summary>The way back for whoever has a name here already.</summary>
    public SceneNode Others;

    protected override void Initialize()
    {
        Others.SetActive(Profile.All.Count > 0);
        NameInput.OnRandom();
    }

    /// <summary>Signs out, and in again with the account that he chooses.</summary>
    [Control]
    private void OnClickProfiles() => UIProfiles.Show(() => OnlineState.ProcessLogout(platformLogout: false));

    [Control]
    private void OnConfirm()
    {
        if (NameInput.Read() is { } name)
            SelfPlayerInfo.Instance.ModifyUserNameReq(name);
    }
}
