namespace Skirmish.Client;

/// <summary>A screen in the list. Pressing it opens the screen.</summary>
public sealed class UIPopupSkipItem : Component
{
    public Label Text;
    public Image Icon;

    private SkipUI _way;

    public void Init(SkipUI way)
    {
        _way = way;
        // The shop has a name for each page.
        Text.Text = Texts.Get(way is { SkipTypes: eFunSkipType.Mall, ChildTypes: [var page, ..] }
            ? $"EMallType_{page}"
            : $"EFunSkipType_{(int)way.SkipTypes}");
        Icon.Sprite = FunctionSkip.GetPicture(way.SkipTypes);
    }

    [Control]
    private void OnSkip()
    {
        var way = _way;
        HallState.ClosePopups();
        FunctionSkip.SkipTo(way.SkipTypes, way.ChildTypes);
    }
}
