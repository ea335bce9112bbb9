/*
 * Times a press: OnPress stores the pointer and the start time, and OnUpdate raises Held after
 * Seconds, or gives up once the pointer is more than MaxMovement from where it was pressed.
 */
namespace Skirmish.Client;

/// <summary>Raises an event when the pointer is held down without moving.</summary>
public sealed class LongPress : Component, IPressed
{
    private const float MaxMovement = 15;

    public float Seconds = 2;

    private Pointer? _pointer;
    private double _pressTime;

    public Handlers<Vector2> Held { get; } = new();

    void IPressed.OnPress(Pointer pointer) => (_pointer, _pressTime) = (pointer, Clock.RealTime);

    void IPressed.OnRelease(Pointer pointer) => _pointer = null;

    protected override void OnDisable() => _pointer = null;

    protected override void OnUpdate()
    {
        if (_pointer == null)
            return;
        var pointer = _pointer;
        var isStill = Vector2.Distance(_pointer.Position, _pointer.PressPosition) <= MaxMovement;
        if (isStill && Clock.RealTime - _pressTime < Seconds)
            return;
        // Cleared before raising, so one press raises Held at most once.
        _pointer = null;
        if (isStill)
            Held.Raise(pointer.Position);
    }
}
