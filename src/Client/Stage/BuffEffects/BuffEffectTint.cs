/*
 * Keeps its mixer in the performer's list of colour mixers while the buff is active; removal must
 * precede the base call, which sets Performer to null.
 */
namespace Skirmish.Client;

/// <summary>Base class of buff effects that tint the entity.</summary>
public abstract class BuffEffectTint : BuffEffect
{
    protected ColorMixer Mixer { get; } = new() { Alpha = 1 };

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        base.Initialize(performer, buff);
        Mixer.AddTo(ref performer.Cache.ColorMixerList);
    }

    public override void Uninitialize()
    {
        Mixer.RemoveFrom(ref Performer!.Cache.ColorMixerList);
        base.Uninitialize();
    }

    public override void UpdatePresentation() { }
}
