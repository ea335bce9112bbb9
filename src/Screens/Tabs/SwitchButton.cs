namespace Skirmish.Screens;

/// <summary>Goes from one state to the next with every click. Each state has a button of its own, which alone is seen.</summary>
public sealed class SwitchButton : Component
{
    public Button[] Btns = [];

    public Action<int>? StateChangeCallback;

    /// <summary>For a switch that is on or off, 1 is on.</summary>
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
