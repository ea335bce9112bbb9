namespace Skirmish.Client;

/// <summary>Hides all that hangs on a bone of the character.</summary>
public sealed class BemHideBone : BuffEffectModifier
{
    public string BoneName = "";

    protected override void OnInitialize() => Show(false);

    protected override void OnUninitialize() => Show(true);

    private void Show(bool visable)
    {
        if (Performer.Cache.Csc)
            Performer.Cache.Csc.SetBoneSlotsVisable(BoneName, visable);
    }
}
