/*
 * Describes a sequence as groups and clips, from which FunctionSeq builds its lines. Clips are
 * sorted when the record is saved, not when it is loaded.
 */
namespace Skirmish.Battle;

/// <summary>The record of a sequence.</summary>
[Resource("Metas/FunctionSeqRes", ".json", false, ResStorageType.Resources)]
public class FunctionSeqRes : IRecordHooks, ICheckedRecord
{
    public uint ResId;
    public string Name = "";
    public string Desc = "";
    public FunctionClipGroupRes[] Groups = [];
    public FunctionClipRes[] Clips = [];

    // Sequences rely on this order.
    public void OnBeforeSerialize() => Clips = [.. Clips.OrderBy(clip => clip.Priority).ThenBy(clip => clip.StartTimeMs)];

    public void OnAfterDeserialize()
    {
    }

    public IEnumerable<string> FindProblems()
    {
        // SetGroupState ignores id 0, so such a group could not be switched.
        if (Groups.Any(group => group.Id == 0))
            yield return "group 0 is always on and cannot be listed";

        // GetGroup would put such a clip into the default group, where it is always enabled and
        // TriggerClip does not reach it.
        foreach (var clip in Clips.Where(clip => clip.Group != 0 && !Groups.Any(group => group.Id == clip.Group)))
            yield return $"{clip.Type?.Name} belongs to a group that is not listed, {clip.Group}";
    }
}
