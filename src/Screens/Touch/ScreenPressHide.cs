namespace Skirmish.Screens;

/// <summary>Hides its node as soon as any key is pressed, or anything is touched.</summary>
public sealed class ScreenPressHide : Component
{
    protected override void OnUpdate()
    {
        if (Keyboard.AnyHeld || Pointers.DownCount > 0)
            SceneNode.SetActive(false);
    }
}
