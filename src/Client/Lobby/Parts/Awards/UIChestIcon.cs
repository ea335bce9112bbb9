namespace Skirmish.Client;

/// <summary>A chest icon, closed or opened.</summary>
public sealed class UIChestIcon : PrefabInstance<UIChestIcon>
{
    public Image Icon;

    private uint _id;
    private bool _opened;
    private Action? _clickAction;

    /// <param name="click">Called when the closed chest is pressed. The caller opens it.</param>
    public void Init(uint id, Action? click, bool opened)
    {
        (_id, _clickAction) = (id, click);
        SetState(opened);
    }

    public void SetState(bool opened)
    {
        _opened = opened;
        Icon.Sprite = AwardIcons.ChestOf(_id, opened);
    }

    [Control]
    private void OnClick()
    {
        if (_opened)
            UIPopupTips.ShowLocalized("Chest_Opened");
        else
            _clickAction?.Invoke();
    }
}
