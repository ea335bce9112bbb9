/*
 * Swaps the mixer's colour on each update and recomputes the mix; Initialize restores the first
 * colour, because a pooled effect may have stopped on the second.
 */
namespace Skirmish.Client;

/// <summary>Alternates between two tints every frame.</summary>
public sealed class BuffEffectTwinkleColor : BuffEffectTint
{
    public Color MixColor1 = Color.White;
    public Color MixColor2 = Color.Black;

    private bool _second;

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        _second = false;
        Mixer.MixColor = MixColor1;
        base.Initialize(performer, buff);
    }

    public override void UpdatePresentation()
    {
        _second = !_second;
        Mixer.MixColor = _second ? MixColor2 : MixColor1;
        Mixer.ReCompute();
    }
}
