namespace Skirmish.Client;

/// <summary>
/// Lies over something that the player cannot use yet, and tells when he can. What is below its node shows only until then.
/// </summary>
public sealed class UILock : Component
{
    public UnlockFunction LockFunc;

    /// <summary>Darker as long as it is locked.</summary>
    [Optional] public Graphic[] Graphics = [];

    /// <summary>What has to be reached.</summary>
    [Optional] public Label? LvlTxt;

    /// <summary>The same in words.</summary>
    [Optional] public Label? UnlockTxt;

    /// <summary>Decides instead of the function.</summary>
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
