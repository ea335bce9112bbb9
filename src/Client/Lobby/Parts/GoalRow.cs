namespace Skirmish.Client;

/// <summary>
/// A task: how far the player is, its rewards, and a button that takes them, or leads to where the task can be done.
/// </summary>
public abstract class GoalRow : Component
{
    public Label Desc;
    public Slider Progress;
    public Label ProgressTxt;
    public RowList Awards;
    public ClaimButton Claim;
    public Button BtnGo;

    /// <summary>Points for the chests of the day.</summary>
    [Optional] public Label? Score;

    /// <summary>Tells what kind of task it is.</summary>
    [Optional] public Image? Badge;
    public Sprite[] BadgeSprites = [];

    private Msg.Cond? _cond;

    protected override void OnCreate() => Claim.Claim.Add(_ => Take());

    protected abstract void Take();

    /// <param name="way">What it asks for, where the player can be led to it; none if he can't do it now.</param>
    /// <param name="notYet">The key of what is said while there is nothing to take.</param>
    protected void Show(
        string text, float progress, string progressText, IEnumerable<Msg.Award> awards, bool canGet, bool got, Msg.Cond? way,
        string notYet = "Task_State_NotFinish")
    {
        _cond = way;
        Desc.Text = text;
        Progress.Value = progress;
        ProgressTxt.Text = progressText;
        Awards.FillAwards(awards);
        var leads = !canGet && !got && way != null && FunctionSkip.SkipTo(exec: false, way);
        BtnGo.SceneNode.SetActive(leads);
        Claim.SceneNode.SetActive(!leads);
        Claim.Show(canGet, got, notYet);
    }

    protected void Show(Goal goal, IEnumerable<Msg.Award> awards) =>
        Show(goal.Des, goal.Process, goal.ProcessText, awards, goal.CanGot, goal.IsGot, goal.Cond);

    /// <param name="kind">Counted from 1.</param>
    protected void ShowBadge(uint kind)
    {
        Badge!.Sprite = BadgeSprites[Math.Clamp((int)kind, 1, BadgeSprites.Length) - 1];
        Badge.SceneNode.SetActive(true);
    }

    [Control]
    private void OnGo() => FunctionSkip.SkipTo(exec: true, _cond!);
}
