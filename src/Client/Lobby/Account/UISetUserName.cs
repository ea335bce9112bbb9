namespace Skirmish.Client;

/// <summary>Lets a new player choose a name.</summary>
[ResourceConfig("UI/Hall/UISetUserName")]
public sealed class UISetUserName : UIMenu<UISetUserName>
{
    public NameInput NameInput;

    /// <summary>Shown if there are other accounts on this machine.</summary>
    public SceneNode Others;

    protected override void Initialize()
    {
        Others.SetActive(Profile.All.Count > 0);
        NameInput.OnRandom();
    }

    [Control]
    private void OnClickProfiles() => UIProfiles.ShowPopup();

    [Control]
    private void OnConfirm()
    {
        if (NameInput.Read() is { } name)
            SelfPlayerInfo.Instance.ModifyUserNameReq(name);
    }
}
