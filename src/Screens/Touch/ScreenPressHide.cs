namespace Skirmish.Screens;

/// <summary>Hides its node on any input.</summary>
public sealed class ScreenPressHide : Component
{
    protected override void OnUpdate()
    {
        if (Keyboard.AnyHeld || Pointers.DownCount > 0)
            SceneNode.SetActive(false);
    }
}
