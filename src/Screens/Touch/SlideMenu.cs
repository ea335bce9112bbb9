namespace Skirmish.Screens;

/// <summary>
/// Several things to choose from, folded away behind a button. A finger slides from the button to one of them and lifts; who only
/// presses the button presses one of them then.
/// </summary>
public sealed class SlideMenu : FoldOut
{
    public SceneNode Opener;

    /// <summary>In the panel.</summary>
    public SceneNode[] Entries;

    /// <summary>Told which of the entries.</summary>
    public Action<int>? ChooseCallback;

    [Control]
    private void OnRelease(Pointer pointer)
    {
        var over = pointer.Over;
        if (over && over.IsBelow(Opener))
            return;

        Fold();
        if (over && Array.FindIndex(Entries, over.IsBelow) is >= 0 and var chosen)
            ChooseCallback?.Invoke(chosen);
    }
}
