namespace Skirmish.Client;

/// <summary>Lets the player choose one of the accounts on this machine, or another way to log in.</summary>
[ResourceConfig("UI/Hall/UIProfiles")]
public sealed class UIProfiles : UIMenu<UIProfiles>
{
    public RowList People;

    /// <summary>A button for each login channel of the platform.</summary>
    public RowList LoginWayBtns;

    private Action<int>? _onWayChosen;

    /// <param name="onWayChosen">Called with the login channel if the player chooses one.</param>
    public static void Show(Action<int> onWayChosen) => ShowPopup()._onWayChosen = onWayChosen;

    protected override void Initialize()
    {
        People.Fill(Profile.All, (UIProfileItem row, string id) => row.Init(id, () =>
        {
            Profile.Choose(id);
            LogIn();
        }));
        LoginWayBtns.Fill(AccountPayBridge.Instance.LoginWays, (LoginWayButton row, int channelId) =>
            row.Init(AccountPayBridge.GetChannelText(channelId), () =>
            {
                Close();
                _onWayChosen?.Invoke(channelId);
            }));
    }

    [Control]
    private void OnClickNew()
    {
        Profile.ChooseNew();
        LogIn();
    }

    private void LogIn()
    {
        Close();
        DesktopActivity.SwitchAccount();
    }
}
