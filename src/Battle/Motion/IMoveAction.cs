namespace Skirmish.Battle;

/// <summary>Steers a <see cref="ComMovement"/> until it is finished. Instances are pooled.</summary>
public interface IMoveAction
{
    bool Finished { get; }
    void InitAction(ComMovement move);
    void Recycle();
    void UpdateFrame();
    void StopAction();
}
