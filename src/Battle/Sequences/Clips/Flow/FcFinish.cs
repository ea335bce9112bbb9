/*
 * Ends the sequence that contains this clip as soon as the clip ticks.
 */
namespace Skirmish.Battle;

/// <summary>Stops its sequence.</summary>
[ResMeta(typeof(FunctionClipTickMeta))]
public sealed class FcFinish : FunctionClipTick<FcFinish, FunctionClipTickMeta>
{
    public override void OnTick() => Sequnece.Stop();
}
