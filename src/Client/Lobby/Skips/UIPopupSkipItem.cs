namespace Skirmish.Client;

/// <summary>A screen where there is more of what the player lacks.</summary>
public sealed class UIPopupSkipItem : Component
{
    public Label Text;
    public Image Icon;

    private SkipUI _way;

    public void Init(SkipUI way)
    {
        _way = way;
        // The market has a name for each of its pages.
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
