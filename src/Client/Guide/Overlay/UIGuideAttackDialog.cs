namespace Skirmish.Client;

/// <summary>Two fighters show how to attack, as the template's clip leads them. After a while the player may go on.</summary>
[AutoCreateSingleton]
[ResourceConfig("UI/Guide/UIGuideAttackDialog")]
public sealed class UIGuideAttackDialog : UIMenu<UIGuideAttackDialog>
{
    public float ContinueDelay = 5;
    public Button ContinueBtn;
    public PreviewSlot RoleNode1;
    public PreviewSlot RoleNode2;

    /// <summary>The first fighter runs.</summary>
    public bool Runs
    {
        get;
        set
        {
            field = value;
            if (RoleNode1.Fighter is { } fighter)
                fighter.IsMoving = value;
        }
    }

    public bool Shoots
    {
        get;
        set
        {
            field = value;
            if (RoleNode1.Fighter is { } fighter)
                fighter.IsAttacking = value;
        }
    }

    /// <summary>The second fighter begins a skill when this is switched on.</summary>
    public bool Casts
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
