namespace Skirmish.Engine;

/// <summary>Where a bone lies on its parent before anything moves it; angles in degrees.</summary>
public sealed record BoneData(string Name, int Parent, float X, float Y, float Angle, float ScaleX = 1, float ScaleY = 1);

/// <summary>A place on a bone that shows one part at a time.</summary>
public sealed record SlotData(string Name, int Bone, string? Attachment, Color Color, bool Additive);

/// <summary>The parts that any slot of a skeleton can show.</summary>
public sealed class Skin(string name, IReadOnlyDictionary<string, RegionAttachment> parts)
{
    public string Name => name;

    internal IEnumerable<RegionAttachment> Parts => parts.Values;

    public RegionAttachment? Find(string part) => parts.GetValueOrDefault(part);
}

/// <summary>All that models of one kind share.</summary>
public sealed record SkeletonData
{
    /// <summary>Never empty, and different for different data.</summary>
    public required string Hash { get; init; }

    /// <summary>Parents stand before their children.</summary>
    public required BoneData[] Bones { get; init; }

    public required SlotData[] Slots { get; init; }

    /// <summary>The outline around the whole model.</summary>
    public Color EdgeColor { get; init; } = Color.Clear;

    public required Skin DefaultSkin { get; init; }

    public required IReadOnlyDictionary<string, Skin> Skins { get; init; }

    public required IReadOnlyDictionary<string, Animation> Animations { get; init; }

    /// <summary>Seconds from the pose of one animation to that of another; a pair that is not named takes <see cref="DefaultMix"/>.</summary>
    public IReadOnlyDictionary<(string From, string To), float> Mixes { get; init; } = new Dictionary<(string, string), float>();

    public float DefaultMix { get; init; }

    public float MixOf(string from, string to) => Mixes.GetValueOrDefault((from, to), DefaultMix);

    /// <summary>Names the animations that are worth choosing from, for whoever arranges models.</summary>
    public string AnimFilter { get; init; } = "";

    public Animation? FindAnimation(string name) => Animations.GetValueOrDefault(name);
}
