namespace Skirmish.Client;

/// <summary>
/// Covers a locked function and shows the condition that unlocks it. Its child nodes are visible only while it is locked.
/// </summary>
public sealed class UILock : Component
{
    public UnlockFunction LockFunc;

    /// <summary>Graphics that are darkened while it is locked.</summary>
    [Optional] public Graphic[] Graphics = [];

    /// <summary>The required value, such as a level.</summary>
    [Optional] public Label? LvlTxt;

    /// <summary>The condition as text.</summary>
    [Optional] public Label? UnlockTxt;

    /// <summary>If set, replaces the check of <see cref="LockFunc"/>.</summary>
    public Func<bool>? Checker { get; set; }

    public bool Check() => Checker?.Invoke() ?? UnlockManager.Instance.CheckUnlocked(LockFunc);

    public void Refresh()
    {
        var isOpen = Check();
        UIUtility.SetText(LvlTxt, $"{UnlockManager.Instance.GetUnlockDataValue(LockFunc)}");
        UIUtility.SetText(UnlockTxt, UnlockManager.Instance.GetUnlockText(LockFunc));
        foreach (var graphic in Graphics)
            graphic.Color = isOpen ? Color.White : Theme.Locked;
        foreach (var child in SceneNode.Children)
            child.SetActive(!isOpen);
    }

    protected override void OnCreate() =>
        this.Watch(Refresh, UnlockManager.Instance.FunctionUnlockCallback, SelfPlayerInfo.Instance.LoginCallback);
}
