namespace Skirmish.Client;

/// <summary>A task with its progress, its awards, and a button that claims them or opens the place where the task can be done.</summary>
public abstract class GoalRow : Component
{
    public Label Desc;
    public Slider Progress;
    public Label ProgressTxt;
    public RowList Awards;
    public ClaimButton Claim;
    public Button BtnGo;

    /// <summary>Points towards the daily chests.</summary>
    [Optional] public Label? Score;

    /// <summary>An icon for the kind of task.</summary>
    [Optional] public Image? Badge;
    public Sprite[] BadgeSprites = [];

    private Msg.Cond? _cond;

    protected override void OnCreate() => Claim.Claim.Add(_ => ClaimAwards());

    protected abstract void ClaimAwards();

    /// <param name="cond">The condition to which the button can lead the player. Null for none.</param>
    /// <param name="notYet">Text key of the message shown when the awards cannot be claimed yet.</param>
    protected void Show(
        string text, float progress, string progressText, IEnumerable<Msg.Award> awards, bool canGet, bool got, Msg.Cond? cond,
        string notYet = "Task_State_NotFinish")
    {
        _cond = cond;
        Desc.Text = text;
        Progress.Value = progress;
        ProgressTxt.Text = progressText;
        Awards.FillAwards(awards);
        var hasTarget = !canGet && !got && cond != null && FunctionSkip.SkipTo(exec: false, cond);
        BtnGo.SceneNode.SetActive(hasTarget);
        Claim.SceneNode.SetActive(!hasTarget);
        Claim.Show(canGet, got, notYet);
    }

    protected void Show(Goal goal, IEnumerable<Msg.Award> awards) =>
        Show(goal.Des, goal.Process, goal.ProcessText, awards, goal.CanGot, goal.IsGot, goal.Cond);

    /// <param name="kind">Starts at 1.</param>
    protected void ShowBadge(uint kind)
    {
        Badge!.Sprite = BadgeSprites[Math.Clamp((int)kind, 1, BadgeSprites.Length) - 1];
        Badge.SceneNode.SetActive(true);
    }

    [Control]
    private void OnGo() => FunctionSkip.SkipTo(exec: true, _cond!);
}
