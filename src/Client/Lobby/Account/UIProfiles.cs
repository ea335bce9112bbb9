namespace Skirmish.Client;

/// <summary>Lets the player choose one of the accounts on this machine.</summary>
[ResourceConfig("UI/Hall/UIProfiles")]
public sealed class UIProfiles : UIMenu<UIProfiles>
{
    public RowList People;

    private Action _onChosen;

    /// <param name="onChosen">Called when an account was chosen.</param>
    public static void Show(Action onChosen)
    {
        var page = ShowPopup();
        page._onChosen = onChosen;
        page.People.Fill(Profile.All, (UIProfileItem row, string id) => row.Init(id, () =>
        {
            Profile.Choose(id);
            page.Done();
        }));
    }

    [Control]
    private void OnClickNew()
    {
        Profile.ChooseNew();
        Done();
    }

    [Control]
    private void OnClickKey() => UIPopupKey.Show(Done);

    private void Done()
    {
        Close();
        _onChosen?.Invoke();
    }
}
