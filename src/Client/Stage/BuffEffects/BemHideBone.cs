/*
 * Turns the bone's slots off for each model that the entity gets and on again when it goes, if a
 * skeleton controller is registered in the cache.
 */
namespace Skirmish.Client;

/// <summary>Hides all slots of a bone.</summary>
public sealed class BemHideBone : BuffEffectModifier
{
    public string BoneName = "";

    public override void OnInitModel() => Show(false);

    public override void OnUninitModel() => Show(true);

    private void Show(bool visable)
    {
        if (Performer.Cache.Csc)
            Performer.Cache.Csc.SetBoneSlotsVisable(BoneName, visable);
    }
}
