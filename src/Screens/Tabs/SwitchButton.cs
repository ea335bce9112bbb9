namespace Skirmish.Screens;

/// <summary>
/// A button that switches to the next state with each click. There is one button for each state, and only the current one is
/// visible.
/// </summary>
public sealed class SwitchButton : Component
{
    public Button[] Btns = [];

    public Action<int>? StateChangeCallback;

    /// <summary>If there are only two states, 1 means on.</summary>
    public int CurState
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
            StateChangeCallback?.Invoke(value);
        }
    }

    protected override void OnCreate()
    {
        foreach (var button in Btns)
            button.Click.Add(OnClick);
        Refresh();
    }

    protected override void OnDestroy()
    {
        foreach (var button in Btns)
        {
            if (button)
                button.Click.Remove(OnClick);
        }
    }

    private void OnClick() => CurState = (CurState + 1) % Btns.Length;

    private void Refresh()
    {
        for (var i = 0; i < Btns.Length; i++)
            Btns[i].SceneNode.SetActive(i == CurState);
    }
}
