namespace Skirmish.Battle;

/// <summary>Plays a character's animation while the clip runs.</summary>
[ResMeta(typeof(FcPlayCharacterAnimMeta))]
public sealed class FcPlayCharacterAnim : VisualClip<FcPlayCharacterAnim, FcPlayCharacterAnimMeta>;

public class FcPlayCharacterAnimMeta
{
    public FsParamIndex Target;

    /// <summary>The animation layers that are paused meanwhile.</summary>
    public AnimLayerMask Mask = AnimLayerMask.All;
    [AnimationName] public string AnimName = "";
    public int Priorty;
    public bool Loop;

    /// <summary>The playback speed. 0 or less fits the animation to the clip.</summary>
    public float Ts = 1;

    /// <summary>The start of the part to play, as a fraction of the animation.</summary>
    public float St;

    /// <summary>The end of that part.</summary>
    public float Et = 1;
    public bool StopOnEnd = true;

    /// <summary>Creates the character's model if it does not exist yet.</summary>
    public bool ForcePlay;
}
