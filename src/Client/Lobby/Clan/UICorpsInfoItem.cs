namespace Skirmish.Client;

/// <summary>A clan in a list.</summary>
public sealed class UICorpsInfoItem : Component
{
    public ClanSign Sign;
    public Label TxtCorpsName, TxtLvl, TxtMemberCnt, TxtLvlLimit;
    public SceneNode Chosen;

    private CorpsInfo? _corpsInfo;
    private Action<CorpsInfo>? _choose;

    public void Init(CorpsInfo info, bool isChosen, Action<CorpsInfo> choose)
    {
        (_corpsInfo, _choose) = (info, choose);
        Sign.Show(info.LogoId);
        TxtCorpsName.Text = info.Name;
        TxtLvl.Text = $"{Texts.Get("Common_Lv_1", info.Lvl)}, ID {info.Id}";
        TxtMemberCnt.Text = $"{info.MemberCnt}/{info.MaxMemberCnt}";
        TxtLvlLimit.Text = Texts.Get("Corps_FromLevel", info.JoinLvlLimit);
        Chosen.SetActive(isChosen);
    }

    [Control] private void OnClick() => _choose?.Invoke(_corpsInfo!);
}
