namespace Skirmish.Battle;

/// <summary>Steers a <see cref="ComMovement"/> until it has nothing more to do. Actions are pooled.</summary>
public interface IMoveAction
{
    bool Finished { get; }
    void InitAction(ComMovement move);
    void Recycle();
    void UpdateFrame();
    void StopAction();
}
