namespace Skirmish.Client;

/// <summary>A screen in the list. Pressing it opens the screen.</summary>
public sealed class UIPopupSkipItem : Component
{
    public Label Text;
    public Image Icon;

    private SkipUI _target;

    public void Init(SkipUI target)
    {
        _target = target;
        // The shop has a name for each page.
        Text.Text = Texts.Get(target is { SkipTypes: eFunSkipType.Mall, ChildTypes: [var page, ..] }
            ? $"EMallType_{page}"
            : $"EFunSkipType_{(int)target.SkipTypes}");
        Icon.Sprite = FunctionSkip.GetPicture(target.SkipTypes);
    }

    [Control]
    private void OnSkip()
    {
        var target = _target;
        HallState.ClosePopups();
        FunctionSkip.SkipTo(target.SkipTypes, target.ChildTypes);
    }
}
