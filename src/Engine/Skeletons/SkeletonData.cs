namespace Skirmish.Engine;

/// <summary>The setup pose of a bone, relative to its parent. The angle is in degrees.</summary>
public sealed record BoneData(string Name, int Parent, float X, float Y, float Angle, float ScaleX = 1, float ScaleY = 1);

/// <summary>A slot on a bone that shows one part at a time.</summary>
public sealed record SlotData(string Name, int Bone, string? Attachment, Color Color, bool Additive);

/// <summary>A set of parts for the slots of a skeleton.</summary>
public sealed class Skin(string name, IReadOnlyDictionary<string, RegionAttachment> parts)
{
    public string Name => name;

    internal IEnumerable<RegionAttachment> Parts => parts.Values;

    public RegionAttachment? Find(string part) => parts.GetValueOrDefault(part);
}

/// <summary>The data that all models of the same kind share.</summary>
public sealed record SkeletonData
{
    /// <summary>Unique for different data. Never empty.</summary>
    public required string Hash { get; init; }

    /// <summary>Parents come before their children.</summary>
    public required BoneData[] Bones { get; init; }

    public required SlotData[] Slots { get; init; }

    /// <summary>Color of the outline around the whole model.</summary>
    public Color EdgeColor { get; init; } = Color.Clear;

    public required Skin DefaultSkin { get; init; }

    public required IReadOnlyDictionary<string, Skin> Skins { get; init; }

    public required IReadOnlyDictionary<string, Animation> Animations { get; init; }

    /// <summary>Duration of the transition between two animations, in seconds. Other pairs use <see cref="DefaultMix"/>.</summary>
    public IReadOnlyDictionary<(string From, string To), float> Mixes { get; init; } = new Dictionary<(string, string), float>();

    public float DefaultMix { get; init; }

    public float MixOf(string from, string to) => Mixes.GetValueOrDefault((from, to), DefaultMix);

    /// <summary>A filter for the animations that editors should offer.</summary>
    public string AnimFilter { get; init; } = "";

    public Animation? FindAnimation(string name) => Animations.GetValueOrDefault(name);
}
