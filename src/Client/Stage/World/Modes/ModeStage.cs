namespace Skirmish.Client;

/// <summary>
/// What a mode adds to the scene of its battles and no single entity owns. A mode's stage derives from this class and names
/// its mode; all others have this one, which adds nothing.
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

    /// <summary>Once in each drawn frame of the battle, after everything else.</summary>
    public virtual void UpdatePresentation() { }
}
