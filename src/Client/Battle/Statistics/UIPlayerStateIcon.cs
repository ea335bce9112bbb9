namespace Skirmish.Client;

/// <summary>A player's kills, deaths, assists and charms.</summary>
[ResourceConfig("UI/Battle/UIPlayerStateIcon")]
public sealed class UIPlayerStateIcon : PlayerRow
{
    /// <summary>Labels for kills, deaths and assists.</summary>
    public Label[] KDA;
    [Optional] public Image[] Runes = [];

    /// <summary>The player's contribution to the team's score, in modes that have it.</summary>
    [Optional] public SceneNode? ObjRune;
    [Optional] public Label? TxtRuneCnt;

    protected override void RefreshDetails(BattlePlayer player)
    {
        KDA[0].Text = Utility.ToCachedString(player.Stat.KillNumber);
        KDA[1].Text = Utility.ToCachedString(player.Stat.DeathNumber);
        KDA[2].Text = Utility.ToCachedString(player.Stat.AssistNumber);
        for (var i = 0; i < Runes.Length; i++)
            RefreshRune(Runes[i], player.UsingCrystals?.ElementAtOrDefault(i));

        if (ObjRune)
            ObjRune.SetActive(player.Context.Mode == GameMode.Moba2);
        if (TxtRuneCnt)
            TxtRuneCnt.Text = Utility.ToCachedString(player.ModeScore);
    }

    /// <summary>Called by templates that show charms.</summary>
    public void OnPressRune(int idx)
    {
        if (Player?.UsingCrystals?.ElementAtOrDefault(idx)?.Res is { } rune)
            UIPressTips.Show(
                Runes[idx].SceneNode.Rectangle!,
                Texts.Get($"Crystal_{rune.ResId}_Name"), Texts.Get($"Crystal_{rune.ResId}_Desc"));
    }

    private static void RefreshRune(Image icon, Crystal? rune)
    {
        icon.SceneNode.SetActive(rune != null);
        if (rune?.Res is { } res)
            icon.Sprite = IconSpriteManager.Get(IconSpriteType.RuneIcon, res.ResId);
    }
}
