using Skirmish.Client;

namespace Skirmish.Scenes;

/// <summary>A battle on a touch screen, in which a finger selects an emote and a quick message in turn.</summary>
public sealed class EmoteMenus : PlayedBattle
{
    private const int Finger = 3;
    private const float SecondsEach = 3, ReleaseAfter = 1.5f;

    protected override void Play()
    {
        var cycleTime = (float)Clock.Time % (2 * SecondsEach);
        var menu = UIBattle.Instance.CtrlItemRoot.GetAllBelow<SlideMenu>().ElementAt(cycleTime < SecondsEach ? 0 : 1);
        var entry = menu.Entries[(int)Clock.Time % 5];
        if (cycleTime % SecondsEach > ReleaseAfter)
            Pointers.Release(Canvas.PixelOf(entry), Finger);
        else if (!menu.Panel.ActiveSelf)
            Pointers.Press(Canvas.PixelOf(menu.Opener), Finger);
        else
            Pointers.Move(Canvas.PixelOf(entry), Finger);
    }

    protected override void OnDestroy() => Pointers.Release(Vector2.Zero, Finger);
}
