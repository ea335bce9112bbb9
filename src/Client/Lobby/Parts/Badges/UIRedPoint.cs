namespace Skirmish.Client;

/// <summary>A dot that marks something new. It disappears when the player presses <see cref="TargetBtn"/>.</summary>
public sealed class UIRedPoint : Component
{
    /// <summary>A prefix: the dot is shown while any red point whose name starts with it is new.</summary>
    public string RedPointName = "";

    /// <summary>The button that marks it as seen.</summary>
    [Optional] public Button? TargetBtn;
    public Graphic Graphic;

    /// <summary>If set, replaces the check of <see cref="RedPointName"/>.</summary>
    public Func<bool>? Checker { get; set; }

    public bool Check() => Checker?.Invoke() ?? (RedPointName != "" && AccountProfile.CheckRedPoint(RedPointName));

    public void Refresh() => Graphic.Enabled = Check();

    protected override void OnCreate()
    {
        this.Watch(Refresh, AccountProfile.RedPointStateChangeCallback);
        if (TargetBtn)
            TargetBtn.Click.Add(OnClick);
    }

    protected override void OnDestroy()
    {
        if (TargetBtn)
            TargetBtn.Click.Remove(OnClick);
    }

    // A press while nothing is new must not mark later content as seen.
    private void OnClick()
    {
        if (Check())
            AccountProfile.HandleRedPoint(RedPointName);
    }
}
