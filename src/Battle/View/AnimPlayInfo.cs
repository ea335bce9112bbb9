namespace Skirmish.Battle;

/// <summary>The settings for playing an animation, as stored in records.</summary>
public class AnimPlayInfo
{
    [AnimationName] public string Name = "";
    public AnimMode Mode = AnimMode.Once;
    public AnimLayer Layer = AnimLayer.Main;
    public AnimLayerMask Mask = AnimLayerMask.All;

    /// <summary>In seconds, from the start of the previous animation on the layer.</summary>
    public float Delay;

    public int Priority;
}

public enum AnimMode
{
    Once = 0,
    Loop = 1,
    Clamp = 2,
}

public enum AnimLayer
{
    Foot = 0,
    Body = 1,
    Expression = 2,
    Common = 3,
    Extra1 = 4,
    Extra2 = 5,
    Extra3 = 6,
    Main = 7,
    Count = 8,
}

[Flags]
public enum AnimLayerMask
{
    Foot = 1,
    Body = 2,
    Expression = 4,
    Common = 8,
    Extra1 = 16,
    Extra2 = 32,
    Extra3 = 64,
    All = -1,
}
