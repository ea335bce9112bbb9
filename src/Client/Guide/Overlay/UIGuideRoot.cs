namespace Skirmish.Client;

/// <summary>The layer above all screens for the texts and marks of guides, with a button to skip them.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Guide/UIGuideRoot")]
public sealed class UIGuideRoot : UIMenu<UIGuideRoot>
{
    // The skip button is below the currencies in the lobby, and moves up by this distance in a battle, so that it covers no controls.
    private const float BattleOffset = 44;

    public SceneNode Root;

    /// <summary>Skips the running guide and all that follow.</summary>
    public Button SkipBtn;

    private bool _isAtBattlePosition;

    /// <summary>True while a guide shows a text.</summary>
    public static bool IsShowingText => UIGuideTips.HasInstance || UIGuideIconTips.HasInstance;

    /// <summary>Input filter that accepts only the skip button.</summary>
    public static bool IsSkipButton(SceneNode node) => HasInstance && node.IsBelow(Instance.SkipBtn.SceneNode);

    // False while the player enters their name, and in battles with a settings button, which already has an option to leave.
    private static bool CanSkip => GuideManager.IsTutorialRunning && !HallSetUserNameState.IsInstanceActive && !UIBattleSettings.IsVisable
        && !(UIBattle.HasInstance && UIBattle.Instance.SettingBtn.SceneNode.ActiveSelf);

    protected override void OnUpdate()
    {
        SkipBtn.SceneNode.SetActive(CanSkip);
        if (_isAtBattlePosition != GameWorld.HasInstance)
        {
            _isAtBattlePosition = !_isAtBattlePosition;
            SkipBtn.SceneNode.Rectangle!.AnchoredPosition += new Vector2(0, _isAtBattlePosition ? BattleOffset : -BattleOffset);
        }

        var isCovered = GuideManager.IsTutorialRunning ? UIHighlightArea.IsCovered : UIPopupManager.Instance.PopupList.Count > 0;
        Root.SetActive(!UIBattleSettings.IsVisable && !isCovered);
    }

    [Control]
    private void OnClickSkip() => GuideManager.Instance.SkipAll();
}
