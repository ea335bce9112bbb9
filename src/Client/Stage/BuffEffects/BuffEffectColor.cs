namespace Skirmish.Client;

/// <summary>One tint, which may tell whose buff it is.</summary>
public sealed class BuffEffectColor : BuffEffectTint
{
    public Color MixColor = Color.White;
    public float Alpha = 1;

    /// <summary>In place of the one colour: for buffs of the own side, of the enemy and of nobody.</summary>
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
