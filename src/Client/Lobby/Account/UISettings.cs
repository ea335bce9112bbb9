namespace Skirmish.Client;

/// <summary>The settings screen.</summary>
[ResourceConfig("UI/Hall/UISettings")]
public sealed class UISettings : HallScreen<UISettings>
{
    /// <summary>Settings for touch screens.</summary>
    public SceneNode[] ObjSticks;

    /// <summary>The list of keys. Hidden on touch screens.</summary>
    public SceneNode ObjKeys;
    public Label TxtKeys;

    /// <summary>Hidden if automatic attacks are disabled.</summary>
    public SceneNode ObjAtkMode;
    public Toggle ToggleAtkMode;

    /// <summary>Hidden if there is no statistics service.</summary>
    public Toggle ToggleUsage;

    /// <summary>Text of the button for the player's account, or for a logout if the platform has no page for the account.</summary>
    public Label TxtAccount;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static bool AttacksAutomatically => Self.GetSetting(Msg.SETTYPE.Attacktype) != 0;
    private static bool IsAttackTypePending => Server.IsPending(Msg.CSMsgID.ReqPlayerSetModify);

    protected override void Initialize()
    {
        foreach (var choice in ObjSticks)
            choice.SetActive(Pointers.IsTouched);
        ObjKeys.SetActive(!Pointers.IsTouched);
        TxtKeys.Text = KeyTexts.Get("Set_Keys");
        ObjAtkMode.SetActive(GameConfig.Instance.EnableAutoAttack);
        ToggleUsage.SceneNode.SetActive(StatisticHost.HasInstance);
        ToggleUsage.Value = Self.ConsentUsage;
        TxtAccount.Text = Texts.Get(AccountPayBridge.Instance.HasUserCenter() ? "BtnAccount_1" : "BtnAccount_2");
        this.Watch(ShowAttackType, Self.SettingUpdateCallback);
    }

    // Not while a change is being sent, because the toggle would jump back.
    private void ShowAttackType()
    {
        if (!IsAttackTypePending)
            ToggleAtkMode.Value = AttacksAutomatically;
    }

    [Control]
    private void OnAttackType(bool isAutomatic)
    {
        if (isAutomatic != AttacksAutomatically || IsAttackTypePending)
            Self.ReqModifySetting(Msg.SETTYPE.Attacktype, isAutomatic ? 1 : 0);
    }

    [Control]
    private void OnUsage(bool isAllowed)
    {
        if (StatisticHost.HasInstance && isAllowed != Self.ConsentUsage)
            StatisticHost.Allow(isAllowed);
    }

    [Control]
    private void OnClickAccount()
    {
        if (AccountPayBridge.Instance.HasUserCenter())
            AccountPayBridge.Instance.ShowUserCenter();
        else
            OnlineState.ProcessLogout(platformLogout: true);
    }

    [Control]
    private void OnClickName() => UIModifyUserName.ShowPopup();

    [Control]
    private void OnClickTermsOfUse() => UIPopupUsage.ShowPopup();
}

public sealed class HallSettingsState : HallScreenState<HallSettingsState, UISettings>;
