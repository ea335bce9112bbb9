using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle on a touch screen: the left thumb walks in circles, the right one fires the weapon and aims a skill in turn.</summary>
public sealed class TouchControls : PlayedBattle
{
    private const int Left = 1, Right = 2;
    private const float SecondsEach = 3, Pause = 0.5f, Reach = 60;

    // Positions relative to the lower corners, on a screen with a height of 540.
    private static readonly Vector2 Stick = new(110, 102), Weapon = new(-87, 103), FirstSkill = new(-187, 63);

    protected override void Play()
    {
        var time = (float)Clock.Time;
        var cycleTime = time % (2 * SecondsEach);
        if (cycleTime % SecondsEach > SecondsEach - Pause)
        {
            Lift();
            return;
        }

        Hold(Left, Stick, time);
        Hold(Right, cycleTime < SecondsEach ? Weapon : FirstSkill, time);
    }

    protected override void OnDestroy() => Lift();

    private static void Lift()
    {
        Pointers.Release(Vector2.Zero, Left);
        Pointers.Release(Display.Size, Right);
    }

    private static void Hold(int finger, Vector2 position, float time)
    {
        var start = position * (Display.Size.Y / 540) + new Vector2(position.X < 0 ? Display.Size.X : 0, 0);
        Pointers.Press(start, finger);
        var (sin, cos) = MathF.SinCos(time);
        Pointers.Move(start + new Vector2(cos, sin) * Reach, finger);
    }
}
