namespace Skirmish.Client;

/// <summary>
/// Additional objects that a mode adds to the scene. To add them for a mode, derive from this class and set the attribute [GameMode].
/// Modes without such a class use this one.
/// </summary>
[TypeRegister(typeof(ModeStage), ignoreThisType: true)]
public class ModeStage : IPresentationUpdator
{
    IPresentationUpdator? IPresentationUpdator.Prev { get; set; }
    IPresentationUpdator? IPresentationUpdator.Next { get; set; }

    public static ModeStage Create(GameMode mode) =>
        TypeFactory.CreateInstance(GameModeAttribute.Find<ModeStage>(mode)) as ModeStage ?? new();

    public virtual void Initialize() { }
    public virtual void Uninitialize() { }

    /// <summary>Called once per rendered frame, after everything else was updated.</summary>
    public virtual void UpdatePresentation() { }
}
