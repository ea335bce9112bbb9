namespace Skirmish.Client;

/// <summary>Covers the way into a battle: who plays, what it is about, and how far it is loaded.</summary>
[ResourceConfig("UI/Battle/UIBattleLoading")]
public sealed class UIBattleLoading : UIMenu<UIBattleLoading>
{
    // So many cards of a side have their full size. More of them share the same room.
    private const int FullSizeCards = 3;
    private const int FullSizeGap = 70, SharedGap = 50;

    public ClipPlayer LoadAnim;
    public Label MapNameText;
    public Label MapModeText;

    /// <summary>What there is to do, one line each.</summary>
    public Label[] Tips;

    /// <summary>Holds the mode's picture.</summary>
    public SceneNode ModeDescNode;

    /// <summary>The own side and the others.</summary>
    public Grid PlayerItemNode1, PlayerItemNode2;

    /// <summary>In place of the others, where nobody plays them.</summary>
    public SceneNode MonsterItemNode;
    public Slider ProgressSlider;
    public Label TxtTips;

    /// <summary>Its opening animation plays. Work that takes long would make it jerk.</summary>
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
        var largest = players.CountBy(player => player.CampId).Max(camp => camp.Value);
        var isCrowded = largest > FullSizeCards;
        PlayerItemNode1.Gap = PlayerItemNode2.Gap = isCrowded ? SharedGap / largest : FullSizeGap;
        var scale = new Vector3(new Vector2(isCrowded ? (float)FullSizeCards / largest : 1), 1);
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
