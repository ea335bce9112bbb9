namespace Skirmish.Client;

/// <summary>What somebody chose at a step of his talents. A press explains it.</summary>
public sealed class UIBattleRestultTalentOptItem : Component
{
    public SceneNode Chosen;
    public Image ImgIcon;

    private (uint Role, int Level, int Choice) _option;

    /// <param name="opt">Negative while he had not come so far.</param>
    public void Init(uint roleId, int lvl, int opt)
    {
        _option = (roleId, lvl, opt);
        Chosen.SetActive(opt >= 0);
        if (opt >= 0)
            ImgIcon.Sprite = IconSpriteManager.Get(IconSpriteType.Skill, ComTalent.GetOptionIconId(roleId, lvl, opt));
    }

    [Control]
    private void OnPress()
    {
        var (role, level, choice) = _option;
        UIPopupTips.ShowItem(ImgIcon.SceneNode, TalentOptionRes.GetLocalizadName(role, level, choice),
            UIUtil.RoleDescSetColor(TalentOptionRes.GetLocalizadDesc(role, level, choice)));
    }
}
