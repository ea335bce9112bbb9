namespace Skirmish.Client;

/// <summary>A talent in the talent list, which can be chosen if its level is next.</summary>
public sealed class UIBattleRoleTalentItem : Component
{
    private static readonly Color UnavailableTint = new(1, 1, 1, 0.45f);

    public Image ImgIcon;
    public Label TxtName;
    public Label TxtDes;

    /// <summary>Marks the recommended option.</summary>
    public SceneNode ObjRec;

    /// <summary>Shown if the talent can be chosen now.</summary>
    public SceneNode ObjActive;
    public SceneNode ObjSelected;

    private int _lvl;
    private int _opt;

    public void Init(ComTalent talent, int lv, int opt)
    {
        (_lvl, _opt) = (lv, opt);
        var role = talent.Entity.OwnerPlayer?.RoleId ?? 0;
        var isChosen = talent.CheckChoice(lv, opt);
        var isOpen = lv == talent.ChoosedLvl + 1 && lv <= talent.ValidLvl;
        var details = TalentOptionRes.GetLocalizadDesc2(role, lv, opt);
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, talent.GetOptionIconId(lv, opt));
        ImgIcon.Color = isChosen || isOpen ? Color.White : UnavailableTint;
        TxtName.Text = TalentOptionRes.GetLocalizadName(role, lv, opt);
        TxtDes.Text = UIUtil.RoleDescSetColor(details != "" ? details : TalentOptionRes.GetLocalizadDesc(role, lv, opt));
        ObjRec.SetActive(talent.GetLevelRes(lv)?.RecommandOptIdx == opt);
        ObjActive.SetActive(isOpen);
        ObjSelected.SetActive(isChosen);
    }

    [Control]
    private void OnClick()
    {
        if (ObjActive.ActiveSelf)
            UITalentOptionItem.Choose(_lvl, _opt);
    }
}
