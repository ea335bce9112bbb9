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
        OnSuggest();
    }

    [Control]
    private void OnSuggest() => SelfPlayerInfo.Instance.ReqRandomName(reply =>
    {
        if (reply != null && this)
            NameInput.Text = reply.UsrName;
    });

    [Control]
    private void OnEnter() => SelfPlayerInfo.Instance.ReqSetName(NameInput.Text);
}
