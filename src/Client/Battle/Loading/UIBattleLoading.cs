namespace Skirmish.Client;

/// <summary>Loading screen of a battle: players, map, goal of the mode and loading progress.</summary>
[ResourceConfig("UI/Battle/UIBattleLoading")]
public sealed class UIBattleLoading : UIMenu<UIBattleLoading>
{
    // Maximum number of player cards per side at full size. More cards are scaled down to fit the same width.
    private const int FullSizeCards = 3;
    private const int FullSizeGap = 70, SharedGap = 50;

    public ClipPlayer LoadAnim;
    public Label MapNameText;
    public Label MapModeText;

    /// <summary>Instructions for the mode, one line each.</summary>
    public Label[] Tips;

    /// <summary>Parent of the mode's picture.</summary>
    public SceneNode ModeDescNode;

    /// <summary>The cards of the own side and of the enemy side.</summary>
    public Grid PlayerItemNode1, PlayerItemNode2;

    /// <summary>Shown instead of the enemy players in modes against monsters.</summary>
    public SceneNode MonsterItemNode;
    public Slider ProgressSlider;
    public Label TxtTips;

    /// <summary>True while the opening animation plays. Long work on the main thread would make it stutter.</summary>
    public bool IsOpening => LoadAnim.IsPlaying;

    protected override void Initialize()
    {
        LoadAnim.Play();
        RandomTips();
        if (GameStuff.GameCreateaInfo is not { } info)
            return;

        var mode = info.Mode;
        MapNameText.Text = info.MapConfig.LocalizedName;
        MapModeText.Text = ModeTexts.Target(mode, GameStuff.HostCamp);
        for (var i = 0; i < Tips.Length; i++)
        {
            Tips[i].Text = ModeTexts.Task(mode, GameStuff.HostCamp, i + 1);
            Tips[i].SceneNode.SetActive(Tips[i].Text != "");
        }
        ResourceManagerExt.LoadAndInstantiate($"UI/Battle/ModeDesc/UIModeDesc{(int)mode}", ModeDescNode);
        MonsterItemNode.SetActive(mode == GameMode.Defense);
        if (GameCommon.IsTeamMode(mode))
            ShowPlayers(info.PlayerDatas);
    }

    protected override void OnLateUpdate()
    {
        if (BattleLoadingState.Instance is { Active: true } loading)
            ProgressSlider.Value = loading.Progress;
    }

    private void ShowPlayers(List<BattlePlayerData> players)
    {
        var maxPerSide = players.CountBy(player => player.CampId).Max(camp => camp.Value);
        var isCrowded = maxPerSide > FullSizeCards;
        PlayerItemNode1.Gap = PlayerItemNode2.Gap = isCrowded ? SharedGap / maxPerSide : FullSizeGap;
        var scale = new Vector3(new Vector2(isCrowded ? (float)FullSizeCards / maxPerSide : 1), 1);
        foreach (var player in PlayerOrder.Of(players))
        {
            var side = player.CampId == GameStuff.HostCamp ? PlayerItemNode1 : PlayerItemNode2;
            var card = UIBattleLoadingPlayerIcon.Create(side.SceneNode, usePool: false)!;
            card.SceneNode.LocalScale = scale;
            card.Init(player);
        }
    }

    [Control]
    private void RandomTips() => TxtTips.Text = Texts.GetRandom("Tips_");
}
