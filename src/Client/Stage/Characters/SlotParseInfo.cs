namespace Skirmish.Client;

[Flags]
public enum SlotFlag
{
    None = 0,
    Level = 1,
    Front = 2,
    Back = 4,
    Weapon1 = 8,
    Weapon2 = 16,
    Weapon3 = 32,
}

public readonly record struct SlotFlagInfo(int Index, SlotFlag Flag);

/// <summary>
/// The flags in the names of a skeleton's slots, separated by underscores: "eyes_f" is visible only in front view, "sword_w1" only with the
/// first weapon.
/// </summary>
public sealed class SlotParseInfo
{
    private static readonly Dictionary<string, SlotParseInfo> Cache = [];

    private SlotParseInfo(SkeletonData data)
    {
        for (var i = 0; i < data.Slots.Length; i++)
            Parse(i, data.Slots[i].Name.Split('_'));
    }

    /// <summary>Unused: the flag does not affect the visibility of a slot.</summary>
    public List<SlotFlagInfo> LevelSlots { get; } = [];
    public List<SlotFlagInfo> FrontBackSlots { get; } = [];
    public List<SlotFlagInfo> WeaponSlots { get; } = [];

    /// <summary>Cached: all models with the same skeleton share one instance.</summary>
    public static SlotParseInfo Get(SkeletonData data)
    {
        if (!Cache.TryGetValue(data.Hash, out var info))
            Cache[data.Hash] = info = new(data);
        return info;
    }

    private void Parse(int index, string[] tokens)
    {
        var flags = tokens.Aggregate(SlotFlag.None, (all, token) => all | FlagOf(token));
        foreach (var token in tokens)
        {
            switch (FlagOf(token))
            {
                case SlotFlag.Level: LevelSlots.Add(new(index, flags)); break;
                case SlotFlag.Front or SlotFlag.Back: FrontBackSlots.Add(new(index, flags)); break;
                case SlotFlag.Weapon1 or SlotFlag.Weapon2: WeaponSlots.Add(new(index, flags)); break;
            }
        }
    }

    private static SlotFlag FlagOf(string token) => token switch
    {
        "f" => SlotFlag.Front,
        "b" => SlotFlag.Back,
        "lvl" => SlotFlag.Level,
        "w1" => SlotFlag.Weapon1,
        "w2" => SlotFlag.Weapon2,
        _ => SlotFlag.None,
    };
}
