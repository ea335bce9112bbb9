namespace Skirmish.Engine;

/// <summary>An animation of a skeleton. Parts without a timeline do not change.</summary>
public sealed record Animation(string Name, float Duration, Timeline[] Timelines, AnimationEvent[] Events)
{
    /// <param name="weight">Weight of the animation, from 0 to 1.</param>
    internal void Apply(Skeleton skeleton, float time, float weight)
    {
        foreach (var timeline in Timelines)
            timeline.Apply(skeleton, time, weight);
    }
}

public readonly record struct AnimationEvent(float Time, string Name);

/// <summary>The animation of a single property.</summary>
/// <param name="Times">Sorted. The first key is also used before its time.</param>
public abstract record Timeline(int Target, float[] Times)
{
    internal abstract void Apply(Skeleton skeleton, float time, float weight);

    /// <summary>A timeline that always keeps the setup pose.</summary>
    internal abstract Timeline AtRest(SkeletonData data);

    /// <summary>True if both change the same property.</summary>
    internal virtual bool ChangesSameProperty(Timeline other) => Target == other.Target && GetType() == other.GetType();

    /// <summary>The last key before the time.</summary>
    protected int KeyAt(float time)
    {
        var key = 0;
        while (key + 1 < Times.Length && Times[key + 1] <= time)
            key++;
        return key;
    }

    /// <summary>The keys before and after the time, and the progress between them.</summary>
    protected (int From, int To, float Progress) Between(float time)
    {
        var from = KeyAt(time);
        if (from + 1 == Times.Length || time <= Times[from])
            return (from, from, 0);
        return (from, from + 1, (time - Times[from]) / (Times[from + 1] - Times[from]));
    }
}

public enum BoneKey { Angle, Position, Scale }

/// <summary>Angles and positions are added to the setup pose, scales are multiplied with it.</summary>
public sealed record BoneTimeline(int Target, BoneKey Kind, float[] Times, Vector2[] Values) : Timeline(Target, Times)
{
    internal override void Apply(Skeleton skeleton, float time, float weight)
    {
        var (from, to, progress) = Between(time);
        var value = Vector2.Lerp(Values[from], Values[to], progress);
        var bone = skeleton.Bones[Target];
        switch (Kind)
        {
            case BoneKey.Angle:
                bone.Angle = float.Lerp(bone.Angle, bone.Data.Angle + value.X, weight);
                break;
            case BoneKey.Position:
                bone.X = float.Lerp(bone.X, bone.Data.X + value.X, weight);
                bone.Y = float.Lerp(bone.Y, bone.Data.Y + value.Y, weight);
                break;
            case BoneKey.Scale:
                bone.ScaleX = float.Lerp(bone.ScaleX, bone.Data.ScaleX * value.X, weight);
                bone.ScaleY = float.Lerp(bone.ScaleY, bone.Data.ScaleY * value.Y, weight);
                break;
        }
    }

    internal override Timeline AtRest(SkeletonData data) =>
        this with { Times = [0], Values = [Kind == BoneKey.Scale ? Vector2.One : Vector2.Zero] };

    internal override bool ChangesSameProperty(Timeline other) => base.ChangesSameProperty(other) && ((BoneTimeline)other).Kind == Kind;
}

public sealed record ColorTimeline(int Target, float[] Times, Color[] Values) : Timeline(Target, Times)
{
    internal override void Apply(Skeleton skeleton, float time, float weight)
    {
        var (from, to, progress) = Between(time);
        var slot = skeleton.Slots[Target];
        slot.Color = Color.Lerp(slot.Color, Color.Lerp(Values[from], Values[to], progress), weight);
    }

    internal override Timeline AtRest(SkeletonData data) => this with { Times = [0], Values = [data.Slots[Target].Color] };
}

public sealed record AttachmentTimeline(int Target, float[] Times, string?[] Values) : Timeline(Target, Times)
{
    internal override void Apply(Skeleton skeleton, float time, float weight) =>
        skeleton.Slots[Target].Attachment = Values[KeyAt(time)] is { } name ? skeleton.GetAttachment(Target, name) : null;

    internal override Timeline AtRest(SkeletonData data) => this with { Times = [0], Values = [data.Slots[Target].Attachment] };
}
