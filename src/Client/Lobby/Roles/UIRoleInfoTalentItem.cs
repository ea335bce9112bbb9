namespace Skirmish.Client;

/// <summary>A talent, with its description.</summary>
public sealed class UIRoleInfoTalentItem : Component
{
    public Image ImgIcon;
    public Label TxtName;
    public Label TxtDes;

    /// <summary>Shown on the recommended talent.</summary>
    public SceneNode ObjRec;

    /// <param name="lv">Starts at 1.</param>
    /// <param name="opt">Starts at 0.</param>
    public void Init(uint roleId, int lv, int opt, bool rec)
    {
        ObjRec.SetActive(rec);
        var details = TalentOptionRes.GetLocalizadDesc2(roleId, lv, opt);
        ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, ComTalent.GetOptionIconId(roleId, lv, opt));
        TxtName.Text = TalentOptionRes.GetLocalizadName(roleId, lv, opt);
        TxtDes.Text = UIUtil.RoleDescSetColor(details != "" ? details : TalentOptionRes.GetLocalizadDesc(roleId, lv, opt));
    }
}
