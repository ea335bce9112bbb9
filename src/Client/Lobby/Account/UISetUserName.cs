namespace Skirmish.Client;

/// <summary>The first evening: the player says how he is called.</summary>
[ResourceConfig("UI/Hall/UISetUserName")]
public sealed class UISetUserName : UIMenu<UISetUserName>
{
    public NameInput NameInput;

    protected override void Initialize()
    {
        base.Initialize();
        NameInput.OnRandom();
        NameInput.Input.Submit.Add(OnConfirm);
    }

    [Control]
    private void OnConfirm()
    {
        if (NameInput.Read() is { } name)
            SelfPlayerInfo.Instance.ModifyUserNameReq(name);
    }
}
