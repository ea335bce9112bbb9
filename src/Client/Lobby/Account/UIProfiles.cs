namespace Skirmish.Client;

/// <summary>Lets the player choose one of the accounts on this machine, and logs in with it.</summary>
[ResourceConfig("UI/Hall/UIProfiles")]
public sealed class UIProfiles : UIMenu<UIProfiles>
{
    public RowList People;

    protected override void Initialize() => People.Fill(Profile.All, (UIProfileItem row, string id) => row.Init(id, () =>
    {
        Profile.Choose(id);
        LogIn();
    }));

    [Control]
    private void OnClickNew()
    {
        Profile.ChooseNew();
        LogIn();
    }

    [Control]
    private void OnClickKey() => UIPopupKey.Show(_ => LogIn());

    private void LogIn()
    {
        Close();
        DesktopActivity.SwitchAccount();
    }
}
