namespace Skirmish.Client;

/// <summary>A dot on something that the player has not looked at yet. It goes when he presses it.</summary>
public sealed class UIRedPoint : Component
{
    /// <summary>The dot shows while any red point is new whose name begins so.</summary>
    public string RedPointName = "";

    /// <summary>What the player has to press.</summary>
    [Optional] public Button? TargetBtn;
    public Graphic Graphic;

    /// <summary>Decides instead of the name.</summary>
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

    // Whoever pressed it before it was new has not seen it yet.
    private void OnClick()
    {
        if (Check())
            AccountProfile.HandleRedPoint(RedPointName);
    }
}
