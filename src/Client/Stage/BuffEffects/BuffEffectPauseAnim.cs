/*
 * Holds one counted pause on a CharacterPerformer from the arrival of its model until its removal,
 * and leaves other kinds of performer alone.
 */
namespace Skirmish.Client;

/// <summary>Pauses the entity's animations.</summary>
public sealed class BuffEffectPauseAnim : BuffEffect
{
    public override void UpdatePresentation() { }

    protected override void OnInitModel()
    {
        if (Performer!.PerformerObj is CharacterPerformer character)
            character.PauseAnim();
    }

    protected override void OnUninitModel()
    {
        if (Performer!.PerformerObj is CharacterPerformer character)
            character.ResumeAnim();
    }
}
