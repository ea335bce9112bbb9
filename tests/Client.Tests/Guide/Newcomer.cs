/*
 * Chooses the key or mouse action that completes a waiting step from the type of the step, and
 * performs one frame's share of it. Taps and skill keys alternate between down and up on
 * successive calls, while walking keys and the fire button stay down. This state lives in the set
 * of held keys and in the mouse itself, and LetGo clears both.
 */
namespace Skirmish.Client.Tests.Guide;

/// <summary>Does what a step of a guide waits for, with keys and mouse, as somebody does who reads what he is told.</summary>
internal sealed class Newcomer
{
    private static readonly Key[] Ways = [Key.W, Key.A, Key.S, Key.D];

    private readonly HashSet<Key> _held = [];

    private static Camera Camera => GameWorld.Instance.GameCamera.CtrlCamera;

    /// <summary>Once in each frame.</summary>
    public void Heed(GuideClip step)
    {
        // A step without a matching case, or whose button or target is still null, gets no input
        // in this frame.
        switch (step)
        {
            case GcPortraitDialog:
                Pointers.Click(UIPortraitDialog.Instance.BgMask.SceneNode);
                break;
            case GcWaitBtnClick { Target: { } button }:
                Tap(Canvas.PixelOf(button));
                break;
            case GcWaitScreenClick:
                Tap(Display.Size / 2);
                break;
            case GcWaitPlayerToPos { Goal: var goal }:
                Walk(goal.ToVector2() - GameStuff.HostEntity!.Transform2D.Pos.ToVector2());
                break;
            case GcWaitEntityDestroy { Left: var pegs } when pegs.FirstOrDefault() is { } peg:
                PointAt(peg);
                Pointers.Press(Pointers.Mouse.Position);
                break;
            case GcWaitSkillBtnClick { Button: { } button }:
                // Needs at least one entity with a unit in another camp, because First throws if
                // there is none.
                PointAt(GameStuff.GameContext!.EntityMgr.EntityList.First(entity => entity.CampId != GameStuff.HostCamp && entity.Unit != null));
                Hold(button.BindKeyCode, !_held.Contains(button.BindKeyCode));
                break;
            // A running battle is ended by a signal and not fought out.
            case GcWaitBattleEnd when GameStuff.GameContext is { Started: true, Finished: false } battle:
                battle.SendFinishSignal();
                break;
        }
    }

    public void LetGo()
    {
        foreach (var key in _held.ToArray())
            Hold(key, false);
        Pointers.Release(Pointers.Mouse.Position);
    }

    // Down in one frame, up in the next.
    private static void Tap(Vector2 place)
    {
        if (Pointers.Mouse.IsDown)
            Pointers.Release(place);
        else
            Pointers.Press(place);
    }

    /// <summary>
    /// Aims 0.4 world units above the entity's position.
    /// </summary>
    private static void PointAt(Entity entity) =>
        Pointers.Move(Camera.WorldToScreen(new(entity.Transform2D.Pos.ToVector2() + new Vector2(0, 0.4f), 0)).AsVector2());

    private void Walk(Vector2 way)
    {
        // In the order of Ways: (-0.5, 0.1) holds only A, and a way shorter than 0.2 on both axes
        // lifts all four keys.
        bool[] wanted = [way.Y > 0.2f, way.X < -0.2f, way.Y < -0.2f, way.X > 0.2f];
        foreach (var (key, held) in Ways.Zip(wanted))
            Hold(key, held);
    }

    private void Hold(Key key, bool held)
    {
        if (held && _held.Add(key))
            Keyboard.Press(key);
        else if (!held && _held.Remove(key))
            Keyboard.Release(key);
    }
}
