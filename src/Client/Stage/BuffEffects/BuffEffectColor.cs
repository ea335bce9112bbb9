namespace Skirmish.Client;

/// <summary>Tints the entity with one colour, which may depend on the side that applied the buff.</summary>
public sealed class BuffEffectColor : BuffEffectTint
{
    public Color MixColor = Color.White;
    public float Alpha = 1;

    /// <summary>
    /// Replaces <see cref="MixColor"/> if not empty: the colours for buffs of the own side, of the enemy and of neutral entities.
    /// </summary>
    public Color[] CampColors = [];

    public override void Initialize(EntityPerformerCtrl performer, Buff buff)
    {
        Mixer.MixColor = CampColors.Length == 0
            ? MixColor
            : CampColors[Math.Min(Client.CampColors.IndexOf(buff.MainSource?.CampId ?? 0), CampColors.Length - 1)];
        Mixer.Alpha = Alpha;
        base.Initialize(performer, buff);
    }
}
