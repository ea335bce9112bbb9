namespace Skirmish.Battle;

/// <summary>The record of an entity: its appearance, and its components in order of creation.</summary>
[Resource("Metas/EntityRes", ".json", false, ResStorageType.Resources)]
public class EntityRes : ICheckedRecord
{
    public uint ResID;
    public uint GroupId;
    public string Name = "";
    public string Desc = "";
    public EntityType Type;
    public ResMetaPerformer PerformerRes = new();
    public ComResData[] ComMetas = [];

    public string LocalizedName => Texts.Get($"Entity_{ResID}_Name");

    /// <summary>
    /// Components access earlier ones during their initialization. A unit also clears its event subscribers when it is initialized, so
    /// components that subscribe to its events must come later.
    /// </summary>
    public IEnumerable<string> FindProblems()
    {
        for (var i = 0; i < ComMetas.Length; i++)
        {
            var type = ComMetas[i].Type;
            var earlier = ComMetas.Take(i).Select(com => com.Type).ToList();
            foreach (var required in ComHelper.GetCompoentRequirements(type).Where(required => !earlier.Exists(required.IsAssignableFrom)))
                yield return $"{type!.Name} needs a {required.Name} before it";

            if (typeof(ComGameUnit).IsAssignableFrom(type)
                && earlier.Find(com => com == typeof(ComWeaponCtrl) || com == typeof(ComSkill) || com == typeof(ComTalent)) is { } listener)
                yield return $"{listener.Name} has to come after {type!.Name}";
        }
    }
}
