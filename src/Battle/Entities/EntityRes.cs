namespace Skirmish.Battle;

/// <summary>What an entity is made from: its look and its components, in the order in which they are created.</summary>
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
    /// A component reads those created before it. A unit moreover forgets its listeners when it is initialised, so whoever
    /// listens to it comes later.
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
