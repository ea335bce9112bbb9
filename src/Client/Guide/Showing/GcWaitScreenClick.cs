namespace Skirmish.Client;

public sealed class GcWaitScreenClick : GuideWait<GcWaitScreenClickMeta>
{
    private bool _pressed;

    // Ends on release, not on press.
    protected override bool IsOver
    {
        get
        {
            var held = Keyboard.AnyHeld || Pointers.DownCount > 0;
            var over = _pressed && !held;
            _pressed |= held;
            return over;
        }
    }

    protected override void OnStart()
    {
        _pressed = false;
        Guide.SetForbidInput(true);
    }

    protected override void OnStop() => Guide.SetForbidInput(false);
}
