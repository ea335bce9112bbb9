namespace Skirmish.Client;

/// <summary>Whoever carries the buff is frozen in their movement.</summary>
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
