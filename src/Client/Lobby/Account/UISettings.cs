namespace Skirmish.Client;

/// <summary>The player's settings, between battles.</summary>
[ResourceConfig("UI/Hall/UISettings")]
public sealed class UISettings : HallScreen<UISettings>
{
    /// <summary>Hidden where nobody may attack by itself.</summary>
    public SceneNode ObjAtkMode;
    public Toggle ToggleAtkMode;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        ObjAtkMode.SetActive(GameConfig.Instance.EnableAutoAttack);
        this.Watch(ShowAttackType, Self.SettingUpdateCallback);
    }

    protected override void Uninitialize()
    {
        var attack = ToggleAtkMode.Value ? 1 : 0;
        if (Self.Logined && attack != Self.GetSetting(Msg.SETTYPE.Attacktype))
            Self.ReqModifySetting(Msg.SETTYPE.Attacktype, attack);
    }

    private void ShowAttackType() => ToggleAtkMode.Value = Self.GetSetting(Msg.SETTYPE.Attacktype) != 0;

    [Control]
    private void OnClickAccount() => HallState.Go(HallBindAccountState.Name);

    [Control]
    private void OnClickName() => UIModifyUserName.ShowPopup();

    [Control]
    private void OnClickTermsOfUse() => UIPopupUsage.ShowPopup();
}
