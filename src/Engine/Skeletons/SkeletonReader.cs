using System.Text.Json;

namespace Skirmish.Engine;

/// <summary>
/// Reads a skeleton file. Times are in seconds, angles in degrees, and lengths in units of the scene. A file can have a
/// <c>base</c>, from which it inherits everything that it does not override.
/// </summary>
internal sealed class SkeletonReader
{
    private readonly JsonElement[] _files;
    private readonly BoneData[] _bones;
    private readonly SlotData[] _slots;
    private readonly Func<string, Texture?> _textures;
    private readonly (Color Color, float Width) _edge;

    /// <param name="files">The file, followed by the files that it is based on.</param>
    private SkeletonReader(JsonElement[] files, Func<string, Texture?> textures)
    {
        (_files, _textures) = (files, textures);
        _bones = ReadBones();
        if (Items("edge").ToArray() is [var color, var width])
            _edge = (ReadColor(color.GetString()!, files), width.GetSingle());
        _slots = [.. Items("slots").Select(ReadSlot)];
    }

    /// <exception cref="FormatException">The file is invalid.</exception>
    public static SkeletonData Read(string key, Func<string, JsonElement> files, Func<string, Texture?> textures)
    {
        var chain = new List<JsonElement> { files(key) };
        while (chain[^1].TryGetProperty("base", out var baseKey) && chain.Count < 8)
            chain.Add(files(baseKey.GetString()!));
        return new SkeletonReader([.. chain], textures).Build(key);
    }

    private SkeletonData Build(string key)
    {
        var skins = Properties("skins").ToDictionary(skin => skin.Name, skin => ReadSkin(skin.Name, [skin.Value, .. _files]));
        var animations = Properties("anims").Select(ReadAnimation).ToArray();
        var data = new SkeletonData
        {
            EdgeColor = _edge.Color,
            Hash = _files[0].TryGetProperty("hash", out var hash) ? hash.GetString()! : key,
            Bones = _bones,
            Slots = _slots,
            DefaultSkin = ReadSkin("default", _files),
            Skins = skins,
            Animations = new Dictionary<string, Animation>(),
            DefaultMix = Items("mix").FirstOrDefault() is { ValueKind: JsonValueKind.Number } mix ? mix.GetSingle() : 0,
            Mixes = Items("mix").Where(item => item.ValueKind == JsonValueKind.Array)
                .ToDictionary(item => (item[0].GetString()!, item[1].GetString()!), item => item[2].GetSingle()),
            AnimFilter = Texts("animFilter").FirstOrDefault(""),
        };
        return data with { Animations = ResetKeys.Add(animations, data).ToDictionary(animation => animation.Name) };
    }

    private BoneData[] ReadBones()
    {
        var bones = new List<BoneData>();
        foreach (var bone in Items("bones"))
        {
            var parent = bone.GetArrayLength() > 1 ? bones.FindIndex(b => b.Name == bone[1].GetString()) : -1;
            if (parent < 0 && bones.Count > 0)
                throw new FormatException($"bone {bone[0]} must be listed after its parent");
            bones.Add(new(bone[0].GetString()!, parent, Number(bone, 2), Number(bone, 3), Number(bone, 4)));
        }
        return bones.Count > 0 ? [.. bones] : throw new FormatException("there are no bones");
    }

    private SlotData ReadSlot(JsonElement slot) => new(
        slot[0].GetString()!, BoneIndex(slot[1].GetString()!), slot.GetArrayLength() > 2 ? slot[2].GetString() : null,
        Color.White, slot.GetArrayLength() > 3 && slot[3].GetString() == "additive");

    /// <param name="files">The files to search for parts and colors. The first match is used.</param>
    private Skin ReadSkin(string name, JsonElement[] files)
    {
        var parts = new Dictionary<string, RegionAttachment>();
        foreach (var part in files.SelectMany(file => Properties(file, "parts")))
        {
            if (!parts.ContainsKey(part.Name))
                parts.Add(part.Name, ReadPart(part.Name, part.Value, files));
        }
        return new(name, parts);
    }

    private RegionAttachment ReadPart(string name, JsonElement part, JsonElement[] files)
    {
        var (offset, angle) = (new Vector2(Number(part, "x", 0), Number(part, "y", 0)), Number(part, "angle", 0));
        if (part.TryGetProperty("draw", out var shapes))
            return new PartDrawing(shapes, color => ReadColor(color, files)).ToPart(name, offset, angle, _edge.Width);

        var size = new Vector2(Number(part, "w", 1), Number(part, "h", 1));
        var color = part.TryGetProperty("color", out var text) ? ReadColor(text.GetString()!, files) : Color.White;
        var sprite = ReadSprite(name, part, ref size);
        return new(name, sprite, color, size, offset, angle, _edge.Width);
    }

    private Sprite ReadSprite(string name, JsonElement part, ref Vector2 size)
    {
        if (!part.TryGetProperty("region", out var region))
        {
            var shape = Shapes.CreateRotatable(part.GetProperty("shape").GetString()!, ref size);
            return shape ? shape : throw new FormatException($"part {name} has an unknown shape");
        }

        var image = _files.FirstOrDefault(file => file.TryGetProperty("image", out _));
        var texture = image.ValueKind == JsonValueKind.Object ? _textures(image.GetProperty("image").GetString()!) : null;
        if (!texture)
            throw new FormatException($"there is no image for part {name}");
        // In the file, rows start at the top.
        var (height, top) = (Number(region, 3), Number(region, 1));
        return new(texture, new(Number(region, 0), texture.Height - top - height, Number(region, 2), height));
    }

    /// <summary>"#RRGGBB", or "$name" for a color of the palette.</summary>
    private static Color ReadColor(string text, JsonElement[] files)
    {
        for (var depth = 0; text.StartsWith('$') && depth < 8; depth++)
        {
            var entry = files.SelectMany(file => Properties(file, "palette")).FirstOrDefault(color => color.Name == text[1..]);
            if (entry.Value.ValueKind != JsonValueKind.String)
                throw new FormatException($"there is no color {text} in the palette");
            text = entry.Value.GetString()!;
        }
        return Color.TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no color");
    }

    private Animation ReadAnimation(JsonProperty animation)
    {
        var timelines = new List<Timeline>();
        foreach (var group in animation.Value.EnumerateObject().Where(group => group.Value.ValueKind == JsonValueKind.Object))
            timelines.AddRange(group.Value.EnumerateObject().Select(timeline => ReadTimeline(group.Name, timeline)));
        var animationEvents = animation.Value.TryGetProperty("events", out var events)
            ? events.EnumerateArray().Select(item => new AnimationEvent(Number(item, 0), item[1].GetString()!)) : [];
        return new(animation.Name, Number(animation.Value, "len", 0), [.. timelines], [.. animationEvents]);
    }

    private Timeline ReadTimeline(string kind, JsonProperty timeline)
    {
        var keys = timeline.Value.EnumerateArray().ToArray();
        if (keys.Length == 0)
            throw new FormatException($"{timeline.Name} has no keys");
        var times = Array.ConvertAll(keys, key => Number(key, 0));
        return kind switch
        {
            "rot" => Bones(BoneKey.Angle),
            "pos" => Bones(BoneKey.Position),
            "scale" => Bones(BoneKey.Scale),
            "color" => new ColorTimeline(SlotIndex(timeline.Name), times, Array.ConvertAll(keys, ColorOf)),
            "attach" => new AttachmentTimeline(SlotIndex(timeline.Name), times, Array.ConvertAll(keys, key => key[1].GetString())),
            _ => throw new FormatException($"'{kind}' cannot be animated"),
        };

        BoneTimeline Bones(BoneKey property) => new(BoneIndex(timeline.Name), property, times, Array.ConvertAll(keys, VectorOf));

        Color ColorOf(JsonElement key) => ReadColor(key[1].GetString()!, _files);

        static Vector2 VectorOf(JsonElement key) => new(Number(key, 1), Number(key, 2));
    }

    private int BoneIndex(string name) => RequireFound(Array.FindIndex(_bones, bone => bone.Name == name), name);

    private int SlotIndex(string name) => RequireFound(Array.FindIndex(_slots, slot => slot.Name == name), name);

    private static int RequireFound(int index, string name) => index >= 0 ? index : throw new FormatException($"there is no {name}");

    /// <summary>The values from all files that contain the property, starting with the most specific one.</summary>
    private IEnumerable<string> Texts(string name) =>
        _files.Where(file => file.TryGetProperty(name, out _)).Select(file => file.GetProperty(name).GetString()!);

    /// <summary>The items from the most specific file that contains the property.</summary>
    private IEnumerable<JsonElement> Items(string name)
    {
        foreach (var file in _files)
        {
            if (file.TryGetProperty(name, out var items))
                return items.EnumerateArray();
        }
        return [];
    }

    /// <summary>The properties from all files. If a name occurs several times, the most specific one is used.</summary>
    private IEnumerable<JsonProperty> Properties(string name) =>
        _files.SelectMany(file => Properties(file, name)).DistinctBy(property => property.Name);

    private static IEnumerable<JsonProperty> Properties(JsonElement file, string name) =>
        file.TryGetProperty(name, out var value) ? value.EnumerateObject() : [];

    private static float Number(JsonElement array, int index) => index < array.GetArrayLength() ? array[index].GetSingle() : 0;

    private static float Number(JsonElement owner, string name, float fallback) =>
        owner.TryGetProperty(name, out var value) ? value.GetSingle() : fallback;
}
