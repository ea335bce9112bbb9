namespace Skirmish.Battle;

/// <summary>Plays an animation of a character over the time of the clip.</summary>
[ResMeta(typeof(FcPlayCharacterAnimMeta))]
public sealed class FcPlayCharacterAnim : VisualClip<FcPlayCharacterAnim, FcPlayCharacterAnimMeta>;

public class FcPlayCharacterAnimMeta
{
    public FsParamIndex Target;

    /// <summary>The layers that stand still meanwhile.</summary>
    public AnimLayerMask Mask = AnimLayerMask.All;
    [AnimationName] public string AnimName = "";
    public int Priorty;
    public bool Loop;

    /// <summary>How fast it plays; 0 or less fits it to the clip.</summary>
    public float Ts = 1;

    /// <summary>The part of the animation that is played.</summary>
    public float St;
    public float Et = 1;
    public bool StopOnEnd = true;

    /// <summary>Makes the character's model if it has none yet.</summary>
    public bool ForcePlay;
}
