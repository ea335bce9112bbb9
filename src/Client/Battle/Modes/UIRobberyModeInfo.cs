namespace Skirmish.Client;

/// <summary>The sugar of each side, and the countdown of the side that is about to win.</summary>
[ModeUI]
[GameMode(GameMode.Robbery)]
[ResourceConfig("UI/Battle/Mode/UIRobberyModeInfo")]
public sealed class UIRobberyModeInfo : UICrystalRaceInfo<UIRobberyModeInfo, RobberyModeConfig>
{
    /// <summary>Shown while the sugar that the player carries does not count.</summary>
    public SceneNode ScoreInvaldNode;

    protected override string OwnCountDownText => Texts.Get("BattleEvent_8_1_1");
    protected override string EnemyCountDownText => Texts.Get("BattleEvent_8_1_2");

    protected override void OnLateUpdate()
    {
        ScoreInvaldNode.SetActive(GameStuff.HostPlayer is { ModeScore: not 0, ValidModeScore: 0 });
        base.OnLateUpdate();
    }
}
