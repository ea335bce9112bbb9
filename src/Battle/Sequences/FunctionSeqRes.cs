namespace Skirmish.Battle;

/// <summary>What a sequence is made from.</summary>
[Resource("Metas/FunctionSeqRes", ".json", false, ResStorageType.Resources)]
public class FunctionSeqRes : IRecordHooks
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public FunctionClipGroupRes[] Groups = [];
    public FunctionClipRes[] Clips = [];

    // Sequences take the clips in the stored order.
    public void OnBeforeSerialize() => Clips = [.. Clips.OrderBy(clip => clip.Priority).ThenBy(clip => clip.StartTimeMs)];

    public void OnAfterDeserialize()
    {
    }
}
