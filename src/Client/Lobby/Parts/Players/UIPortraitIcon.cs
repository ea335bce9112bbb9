namespace Skirmish.Client;

/// <summary>A portrait to choose. One that the player does not have tells where it comes from.</summary>
public sealed class UIPortraitIcon : PrefabInstance<UIPortraitIcon>
{
    private static readonly Color Dark = new(0.45f, 0.42f, 0.4f);

    public Image Icon;
    public SceneNode ImgSel;

    private Action<UIPortraitIcon>? _clickAction;

    public uint PortraitId { get; private set; }

    public bool Selected
    {
        get => ImgSel.ActiveSelf;
        set => ImgSel.SetActive(value);
    }

    public void Initialize(uint id, Action<UIPortraitIcon>? clickAction)
    {
        (PortraitId, _clickAction) = (id, clickAction);
        Util.SetPortraitContent(Icon, id);
        Icon.Color = CanUse() ? Color.White : Dark;
    }

    public bool CanUse() => SelfPlayerInfo.Instance.HasPortrait(PortraitId);

    [Control]
    private void OnClick()
    {
        if (CanUse())
            _clickAction?.Invoke(this);
        else if (FindSource() is { Length: > 0 } source)
            UIPopupTips.Show(source);
    }

    private string FindSource()
    {
        if (SkinDataMgr.Instance.GetSkinBaseInfoByHeadId(PortraitId) is { } skin)
            return Texts.Get("RIC_Need_Skin", skin.Name);
        if (AchievementMgr.Instance.GetStageDataByPortraitIdOrPicFrameId(PortraitId) is { } stage)
            return Texts.Get("RIC_Need_AchiStage", stage.NeedStarCnt);
        if (AchievementMgr.Instance.GetAchievementDataByPortraitIdOrPicFrameId(PortraitId) is { } feat)
            return Texts.Get("RIC_Need_AchiStar", feat.BaseData.Name, feat.BaseData.Star);
        return Tables.GetPlayerHeadPicData(PortraitId)?.Type switch
        {
            Msg.HEADPICGETTYPE.Shop => Texts.Get("RIC_Need_GoBuy"),
            Msg.HEADPICGETTYPE.BattlestageAwward => FindInPassport(),
            Msg.HEADPICGETTYPE.BattlestageShop => Texts.Get("BP_Tips_Portrait"),
            _ => "",
        };
    }

    private string FindInPassport() => BattlePassportMgr.Instance.GetDataByPortraitId(PortraitId) switch
    {
        (_, 0) => Texts.Get("RIC_Need_BPSeason"),
        (true, var level) => Texts.Get("RIC_Need_BPLV_Honour", level),
        (false, var level) => Texts.Get("RIC_Need_BPLV", level),
    };
}
