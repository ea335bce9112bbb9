using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>How buttons and pictures react to clicks, holding and dragging.</summary>
public sealed class PointerInput : Showcase
{
    public PointerInputPage Page { get; private set; }

    protected override void OnCreate() => Page = PointerInputPage.Create(SceneNode, usePool: false)!;
}

[ResourceConfig("Scenes/PointerInput")]
public sealed class PointerInputPage : PrefabInstance<PointerInputPage>
{
    // Seconds until a held button starts to repeat, and between two repetitions.
    private const float HoldDelay = 0.3f, RepeatInterval = 0.05f;

    public Button Buy;
    public Label Clicks;
    public Label Way;
    public Label Level;
    public PointerMonitor Raise;

    private int _clicks;
    private int _level = 1;
    private float _delay;

    protected override void OnUpdate()
    {
        if (!Raise.Pressed)
            _delay = HoldDelay;
        else if ((float)Clock.RealTime - Raise.PressStartTime > _delay)
        {
            (_delay, Raise.PressStartTime) = (RepeatInterval, (float)Clock.RealTime);
            Level.Text = $"Level {++_level}";
        }
    }

    [Control] private void OnClick() => Clicks.Text = ++_clicks == 1 ? "Once" : $"{_clicks} times";

    [Control] private void OnSwitch(bool on) => Buy.Interactable = on;

    [Control] private void OnSlide(Direction direction) => Way.Text = direction.ToString();
}
