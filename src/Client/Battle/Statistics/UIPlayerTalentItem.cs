namespace Skirmish.Client;

/// <summary>A player's chosen talents.</summary>
[ResourceConfig("UI/Battle/UIPlayerTalentItem")]
public sealed class UIPlayerTalentItem : PlayerRow
{
    /// <summary>The player's portrait frame.</summary>
    public Image ImgHBack;

    /// <summary>One icon for each talent level, starting with the first.</summary>
    public Image[] Talents;

    private ComTalent? Talent => Player?.RoleEntity?.Talent;

    protected override void RefreshDetails(BattlePlayer player)
    {
        UIUtil.RefreshVipInfo(player.VipLvl, player.IsMonthCardUser, player.PicFrameId, ImgHBack, PlayerName);
        for (var i = 0; i < Talents.Length; i++)
        {
            var choice = Talent?.GetChoice(i + 1) ?? -1;
            Talents[i].SceneNode.SetActive(choice >= 0);
            if (choice >= 0)
                Talents[i].Sprite = IconSpriteManager.Get(IconSpriteType.Skill, Talent!.GetOptionIconId(i + 1, choice));
        }
    }

    [Control]
    private void OnPressTalent(int idx)
    {
        var choice = Talent?.GetChoice(idx + 1) ?? -1;
        if (choice < 0)
            return;
        var key = $"Talent_{Player!.RoleId}_{idx + 1}_{choice}";
        UIPressTips.Show(
            Talents[idx].SceneNode.Rectangle!, Texts.Get(key + "_Name"), UIUtil.RoleDescSetColor(Texts.Get(key + "_Desc")));
    }
}
