namespace Skirmish.Client;

/// <summary>Sets the speed of all animations and particles of an effect.</summary>
public sealed class AnimSpeedCtrl : Component
{
    private const float MinDuration = 0.01f;

    [Optional] public ClipPlayer[] Anims = [];
    [Optional] public Animator[] Animators = [];
    [Optional] public ParticleSystem[] Pss = [];

    /// <summary>The length of the effect in seconds at normal speed.</summary>
    public float Duration => Anims.Select(anim => anim.LengthOf(anim.DefaultClip))
        .Concat(Animators.SelectMany(animator => animator.Clips).Select(clip => clip.Length))
        .Concat(Pss.Select(particles => particles.Duration))
        .Append(MinDuration).Max();

    public void SetSpeed(float speed)
    {
        foreach (var anim in Anims)
            anim[anim.DefaultClip]?.Speed = speed;
        foreach (var animator in Animators)
            animator.Speed = speed;
        foreach (var particles in Pss)
            particles.SimulationSpeed = speed;
    }

    /// <summary>Adjusts the speed so that the effect takes this many seconds.</summary>
    public void SetDuration(float dur) => SetSpeed(Duration / Math.Max(dur, MinDuration));
}
