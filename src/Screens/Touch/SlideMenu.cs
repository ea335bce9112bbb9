namespace Skirmish.Screens;

/// <summary>
/// A menu that opens while its button is pressed. The player can slide to an entry and release, or click the button first and then
/// an entry.
/// </summary>
public sealed class SlideMenu : FoldOut
{
    public SceneNode Opener;

    /// <summary>The entries in the panel.</summary>
    public SceneNode[] Entries;

    /// <summary>Called with the index of the selected entry.</summary>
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
