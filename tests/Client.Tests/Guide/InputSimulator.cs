/*
 * Turns an intention such as walking or shooting at an entity into raw key, mouse or touch events,
 * with one subclass for each kind of device. Callers repeat a call frame by frame: the first one
 * puts a key, button or thumb down, and later ones move it, keep it down or let it go. Which of
 * these happens depends on what is remembered as held: a set of keys and the mouse's own state, or
 * the thumbs that are down and their start positions. ReleaseAll ends what is held, so that the
 * next action starts afresh.
 */
namespace Skirmish.Client.Tests.Guide;

/// <summary>Simulated input devices. Each call is one frame, and continues what the previous one has started.</summary>
internal abstract class InputSimulator
{
    /// <summary>Presses in one frame, and releases in the next.</summary>
    public abstract void Tap(Vector2 position);

    public abstract void Walk(Vector2 direction);

    public abstract void Shoot(Entity target);

    /// <summary>Aims in one frame, and releases in the next.</summary>
    public abstract void Cast(SkillButton button, Entity target);

    public abstract void ReleaseAll();
}

internal sealed class KeyboardAndMouseInput : InputSimulator
{
    /// <summary>
    /// In the order of the states in Walk, which are paired with these keys by position.
    /// </summary>
    private static readonly Key[] Directions = [Key.W, Key.A, Key.S, Key.D];

    private readonly HashSet<Key> _held = [];

    private static Camera Camera => GameWorld.Instance.GameCamera.CtrlCamera;

    public override void Tap(Vector2 position)
    {
        if (Pointers.Mouse.IsDown)
            Pointers.Release(position);
        else
            Pointers.Press(position);
    }

    public override void Walk(Vector2 direction)
    {
        // Within 0.2 of zero an axis presses nothing: (1, 0.1) holds only D, and (-1, 1) holds W
        // and A.
        bool[] keyStates = [direction.Y > 0.2f, direction.X < -0.2f, direction.Y < -0.2f, direction.X > 0.2f];
        foreach (var (key, held) in Directions.Zip(keyStates))
            Hold(key, held);
    }

    public override void Shoot(Entity target)
    {
        PointAt(target);
        Pointers.Press(Pointers.Mouse.Position);
    }

    public override void Cast(SkillButton button, Entity target)
    {
        PointAt(target);
        // Toggles the key, so two calls in successive frames make one press, and the aim is
        // refreshed before both.
        Hold(button.BindKeyCode, !_held.Contains(button.BindKeyCode));
    }

    public override void ReleaseAll()
    {
        foreach (var key in _held.ToArray())
            Hold(key, false);
        Pointers.Release(Pointers.Mouse.Position);
    }

    private static void PointAt(Entity entity) =>
        Pointers.Move(Camera.WorldToScreen(new(entity.Transform2D.Pos.ToVector2() + new Vector2(0, 0.4f), 0)).AsVector2());

    private void Hold(Key key, bool held)
    {
        // Add and Remove return false when nothing changes, so a key that is held for many frames
        // is pressed only once.
        if (held && _held.Add(key))
            Keyboard.Press(key);
        else if (!held && _held.Remove(key))
            Keyboard.Release(key);
    }
}

/// <summary>Touch input: the left thumb walks, the right one does everything else.</summary>
internal sealed class TouchInput : InputSimulator
{
    private const int Left = 1, Right = 2;

    // A distance in pixels beyond the edge of every stick.
    private const float DragDistance = 90;

    private readonly HashSet<int> _down = [];

    public override void Tap(Vector2 position)
    {
        if (_down.Contains(Right))
            ReleaseAll();
        else
            Press(Right, position);
    }

    public override void Walk(Vector2 direction) => Drag(Left, UIBattle.Instance.Move.MoveStick.DisplayObject.SceneNode, direction);

    public override void Shoot(Entity target) =>
        Drag(Right, UIBattle.Instance.Weapon.AtkStick.DisplayObject.SceneNode, DirectionTo(target));

    public override void Cast(SkillButton button, Entity target)
    {
        // The first call presses the button, the next drags the thumb, and once the button reports
        // an axis the thumbs are lifted, the walking one included.
        if (button.Pressed && button.CurrentAxis != Vector2.Zero)
            ReleaseAll();
        else
            Drag(Right, button.SceneNode, DirectionTo(target));
    }

    public override void ReleaseAll()
    {
        foreach (var thumb in _down)
            Pointers.Release(_positions[thumb], thumb);
        _down.Clear();
    }

    /// <summary>
    /// Where each thumb went down. Dragging does not change it, so a drag is measured from the
    /// middle of the stick and not from the last position.
    /// </summary>
    private readonly Dictionary<int, Vector2> _positions = [];

    private static Vector2 DirectionTo(Entity target) => (target.Transform2D.Pos - GameStuff.HostEntity!.Transform2D.Pos).ToVector2();

    /// <summary>The first press is in the middle of the stick.</summary>
    private void Drag(int thumb, SceneNode stick, Vector2 direction)
    {
        // Only the direction counts, not its length: (3, 4) becomes (0.6, 0.8), which puts the
        // thumb (54, 72) pixels from its start.
        if (_down.Contains(thumb))
            Pointers.Move(_positions[thumb] + DragDistance * Vector2.Normalize(direction), thumb);
        else
            Press(thumb, Canvas.PixelOf(stick));
    }

    private void Press(int thumb, Vector2 position)
    {
        _down.Add(thumb);
        _positions[thumb] = position;
        Pointers.Press(position, thumb);
    }
}
