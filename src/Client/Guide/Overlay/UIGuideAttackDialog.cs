namespace Skirmish.Client;

/// <summary>Two fighters show what they can do. After a while the player may go on.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Guide/UIGuideAttackDialog")]
public sealed class UIGuideAttackDialog : UIMenu<UIGuideAttackDialog>
{
    public float ContinueDelay = 5;
    public Button ContinueBtn;
    public PreviewSlot RoleNode1;
    public PreviewSlot RoleNode2;

    protected override void Initialize()
    {
        base.Initialize();
        ContinueBtn.SceneNode.SetActive(false);
        Delay(EnableContinue, ContinueDelay);
    }

    [Control]
    private void OnClickContinue() => Close();

    private void EnableContinue() => ContinueBtn.SceneNode.SetActive(true);
}
