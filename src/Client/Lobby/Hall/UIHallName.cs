namespace Skirmish.Client;

/// <summary>The first evening: the player says how he is called.</summary>
[ResourceConfig("UI/Hall/UIHallName")]
public sealed class UIHallName : UIMenu<UIHallName>
{
    public InputField NameInput;

    protected override void Initialize()
    {
        base.Initialize();
        NameInput.Limit = (int)Tables.CommonCfgInfo.UsrNameMaxLen;
        this.Watch(ShowSuggestion, Self.RandomUserNameChangeCallback);
        OnSuggest();
    }

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    private void ShowSuggestion() => NameInput.Text = Self.CurrentRandomUserName;

    [Control]
    private void OnSuggest() => Self.RandomUserNameReq();

    [Control]
    private void OnEnter() => Self.ModifyUserNameReq(NameInput.Text);
}
