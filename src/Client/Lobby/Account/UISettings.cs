namespace Skirmish.Client;

/// <summary>The player's settings, between battles.</summary>
[ResourceConfig("UI/Hall/UISettings")]
public sealed class UISettings : HallScreen<UISettings>
{
    /// <summary>Only for who plays with his fingers.</summary>
    public SceneNode[] ObjSticks;

    /// <summary>Which key does what in a battle, for everybody else.</summary>
    public SceneNode ObjKeys;
    public Label TxtKeys;

    /// <summary>Hidden where nobody may attack by itself.</summary>
    public SceneNode ObjAtkMode;
    public Toggle ToggleAtkMode;

    /// <summary>Only where there is somebody to tell.</summary>
    public Toggle ToggleUsage;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private static bool AttacksByItself => Self.GetSetting(Msg.SETTYPE.Attacktype) != 0;
    private static bool IsAttackTypeAsked => Server.IsPending(Msg.CSMsgID.ReqPlayerSetModify);

    protected override void Initialize()
    {
        foreach (var choice in ObjSticks)
            choice.SetActive(Pointers.IsTouched);
        ObjKeys.SetActive(!Pointers.IsTouched);
        TxtKeys.Text = KeyTexts.Get("Set_Keys");
        ObjAtkMode.SetActive(GameConfig.Instance.EnableAutoAttack);
        ToggleUsage.SceneNode.SetActive(StatisticHost.HasInstance);
        ToggleUsage.Value = Self.ConsentUsage;
        this.Watch(ShowAttackType, Self.SettingUpdateCallback);
    }

    // What he has pressed meanwhile is on its way.
    private void ShowAttackType()
    {
        if (!IsAttackTypeAsked)
            ToggleAtkMode.Value = AttacksByItself;
    }

    [Control]
    private void OnAttackType(bool byItself)
    {
        if (byItself != AttacksByItself || IsAttackTypeAsked)
            Self.ReqModifySetting(Msg.SETTYPE.Attacktype, byItself ? 1 : 0);
    }

    [Control]
    private void OnUsage(bool isAllowed)
    {
        if (StatisticHost.HasInstance && isAllowed != Self.ConsentUsage)
            StatisticHost.Allow(isAllowed);
    }

    [Control]
    private void OnClickAccount() => HallState.Go(HallBindAccountState.Name);

    [Control]
    private void OnClickName() => UIModifyUserName.ShowPopup();

    [Control]
    private void OnClickTermsOfUse() => UIPopupUsage.ShowPopup();
}

public sealed class HallSettingsState : HallScreenState<HallSettingsState, UISettings>;
