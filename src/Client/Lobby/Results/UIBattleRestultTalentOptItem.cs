namespace Skirmish.Client;

/// <summary>A talent that a player has chosen in a battle. Pressing it shows its description.</summary>
public sealed class UIBattleRestultTalentOptItem : Component
{
    public SceneNode Chosen;
    public Image ImgIcon;

    private (uint Role, int Level, int Choice) _option;

    /// <param name="opt">Negative if the player did not reach this talent level.</param>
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
