namespace Skirmish.Client;

/// <summary>Who has how much sugar, and who is about to get away with it.</summary>
[ModeUI]
[GameMode(GameMode.Robbery)]
[ResourceConfig("UI/Battle/Mode/UIRobberyModeInfo")]
public sealed class UIRobberyModeInfo : UICrystalRaceInfo<UIRobberyModeInfo, RobberyModeConfig>
{
    /// <summary>Shown while what the player has gathered does not count.</summary>
    public SceneNode ScoreInvaldNode;

    protected override string OwnCountDownText => Texts.Get("BattleEvent_8_1_1");
    protected override string EnemyCountDownText => Texts.Get("BattleEvent_8_1_2");

    protected override void OnLateUpdate()
    {
        ScoreInvaldNode.SetActive(GameStuff.HostPlayer is { ModeScore: not 0, ValidModeScore: 0 });
        base.OnLateUpdate();
    }
}
