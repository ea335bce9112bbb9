namespace Skirmish.Client;

/// <summary>A screen where the player can get more of a missing currency or item. Pressing the row opens it.</summary>
public sealed class UIPopupSkipItem : Component
{
    public Label Text;
    public Image Icon;

    private SkipUI _target;

    public void Init(SkipUI target)
    {
        _target = target;
        // Each page of the shop has a name of its own.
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
