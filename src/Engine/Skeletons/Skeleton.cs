namespace Skirmish.Engine;

/// <summary>The bones and slots of a model in their current pose. They do not return to the setup pose automatically.</summary>
public sealed class Skeleton
{
    private readonly List<Slot> _drawOrder;
    private Skin _skin;

    public Skeleton(SkeletonData data)
    {
        Data = data;
        _skin = data.DefaultSkin;
        Bones = new Bone[data.Bones.Length];
        for (var i = 0; i < Bones.Length; i++)
            Bones[i] = new(data.Bones[i], data.Bones[i].Parent < 0 ? null : Bones[data.Bones[i].Parent]);
        Slots = [.. data.Slots.Select(slot => new Slot(slot, Bones[slot.Bone]))];
        _drawOrder = [.. Slots];
        SetToSetupPose();
        UpdateWorldTransform();
    }

    public SkeletonData Data { get; }

    public Bone[] Bones { get; }

    /// <summary>In the order of the data.</summary>
    public Slot[] Slots { get; }

    /// <summary>From back to front. The order can be changed.</summary>
    public IList<Slot> DrawOrder => _drawOrder;

    /// <summary>All parts in the current skin.</summary>
    internal IEnumerable<RegionAttachment> Parts => _skin.Parts;

    public Color Color { get; set; } = Color.White;

    public float Time { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    public Bone? FindBone(string name) => Array.Find(Bones, bone => bone.Data.Name == name);

    public Slot? FindSlot(string name) => Array.Find(Slots, slot => slot.Data.Name == name);

    /// <summary>Returns -1 if there is no such slot.</summary>
    public int FindSlotIndex(string name) => Array.FindIndex(Slots, slot => slot.Data.Name == name);

    /// <summary>Finds a part by its name in the current skin.</summary>
    public RegionAttachment? GetAttachment(int slot, string name) => slot >= 0 && slot < Slots.Length ? _skin.Find(name) : null;

    /// <summary>Sets the part in a slot. Null clears it. Returns false if the slot or the part does not exist.</summary>
    public bool SetAttachment(string slot, string? name)
    {
        var index = FindSlotIndex(slot);
        var part = index < 0 || name is null ? null : GetAttachment(index, name);
        if (index < 0 || (part is null && name is not null))
            return false;
        Slots[index].Attachment = part;
        return true;
    }

    /// <summary>Changes the skin. The slots keep their parts, in the version of the new skin.</summary>
    public bool SetSkin(string name)
    {
        if ((name == "default" ? Data.DefaultSkin : Data.Skins.GetValueOrDefault(name)) is not { } skin)
            return false;
        _skin = skin;
        for (var i = 0; i < Slots.Length; i++)
        {
            if (Slots[i].Attachment is { } part)
                Slots[i].Attachment = GetAttachment(i, part.Name);
        }
        return true;
    }

    public void SetToSetupPose()
    {
        foreach (var bone in Bones)
            bone.SetToSetupPose();
        for (var i = 0; i < Slots.Length; i++)
        {
            var data = Slots[i].Data;
            Slots[i].Color = data.Color;
            Slots[i].Attachment = data.Attachment is null ? null : GetAttachment(i, data.Attachment);
        }
    }

    /// <summary>Updates the transforms of all bones. Must be called after a bone has changed.</summary>
    public void UpdateWorldTransform()
    {
        var root = Matrix3x2.CreateScale(FlipX ? -1 : 1, FlipY ? -1 : 1);
        foreach (var bone in Bones)
            bone.Update(root);
    }
}
