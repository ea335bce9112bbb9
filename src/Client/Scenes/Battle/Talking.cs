using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle in which a finger slides to a face and to a call, by turns, and lets go.</summary>
public sealed class Talking : PlayedBattle
{
    private const int Finger = 3;
    private const float Each = 3, Lifts = 1.5f;

    protected override void Play()
    {
        var turn = (float)Clock.Time % (2 * Each);
        var menu = UIBattle.Instance.CtrlItemRoot.GetAllBelow<SlideMenu>().ElementAt(turn < Each ? 0 : 1);
        var entry = menu.Entries[(int)Clock.Time % 5];
        if (turn % Each > Lifts)
            Pointers.Release(Canvas.PixelOf(entry), Finger);
        else if (!menu.Panel.ActiveSelf)
            Pointers.Press(Canvas.PixelOf(menu.Opener), Finger);
        else
            Pointers.Move(Canvas.PixelOf(entry), Finger);
    }

    protected override void OnDestroy() => Pointers.Release(Vector2.Zero, Finger);
}
