namespace Skirmish.Client;

/// <summary>The beam of a skill, with its current length and width. The template of the effect must point up.</summary>
public sealed class BeamVisual(SkillEmit skill) : AttachedVisual(skill.Entity, skill.Meta.EmitEffect, skill.SkinId)
{
    protected override bool IsShown => skill.IsEmitting;

    public override void UpdatePresentation()
    {
        var start = skill.TargetDir.FixMul(skill.Meta.EmitOffset).ToVector2();
        Node!.LocalPosition = new(start + new Vector2(0, FixedMath.FixToFloat(skill.Meta.EmitHeight)), 0);
        Node.AlignUpTo(skill.TargetDir.ToVector2());
        if (Node.Get<ParticleSystem>() is { } particles)
            Stretch(particles);
    }

    /// <summary>Sets the range of the particles to the length of the beam, and their size to its width at the end.</summary>
    private void Stretch(ParticleSystem particles)
    {
        var length = FixedMath.FixToFloat(skill.Reach);
        var (sin, cos) = MathF.SinCos(FixedMath.FixToFloat(skill.Meta.Angle) / 2);
        particles.SetRange(length * cos);
        if (sin > 0)
            particles.StartSize = 2 * length * sin;
    }
}
