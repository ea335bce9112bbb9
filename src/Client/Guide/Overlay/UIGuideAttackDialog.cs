namespace Skirmish.Client;

/// <summary>
/// Two animated fighters that show how to attack, controlled by the template's clip. The player can continue after some seconds.
/// </summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Guide/UIGuideAttackDialog")]
public sealed class UIGuideAttackDialog : UIMenu<UIGuideAttackDialog>
{
    public float ContinueDelay = 5;
    public Button ContinueBtn;
    public PreviewSlot RoleNode1;
    public PreviewSlot RoleNode2;

    /// <summary>Lets the first fighter run.</summary>
    public bool IsRunning
    {
        get;
        set
        {
            field = value;
            if (RoleNode1.Fighter is { } fighter)
                fighter.IsMoving = value;
        }
    }

    public bool IsShooting
    {
        get;
        set
        {
            field = value;
            if (RoleNode1.Fighter is { } fighter)
                fighter.IsAttacking = value;
        }
    }

    /// <summary>Setting this to true starts a skill of the second fighter.</summary>
    public bool IsCasting
    {
        get;
        set
        {
            if (value && !field && RoleNode2.Fighter is { } fighter)
                fighter.PlayMainAnim("skill01", AnimMode.Once, AnimLayerMask.All, 0, 0);
            field = value;
        }
    }

    protected override void Initialize()
    {
        ContinueBtn.SceneNode.SetActive(false);
        Delay(EnableContinue, ContinueDelay);
    }

    [Control]
    private void OnClickContinue() => Close();

    private void EnableContinue() => ContinueBtn.SceneNode.SetActive(true);
}
