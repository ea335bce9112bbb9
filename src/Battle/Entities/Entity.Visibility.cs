namespace Skirmish.Battle;

/// <content>Visibility of the entity for each camp.</content>
public partial class Entity
{
    public bool CheckVisableForCampIgnroePos(uint viewCamp) =>
        CanBeSeen && (IsAlwaysVisibleFor(viewCamp) || !Abnormity.Check(EntityAbnormityType.Hidden));

    public bool IsVisableForCamp(uint viewCamp) =>
        CanBeSeen && (IsAlwaysVisibleFor(viewCamp) || !Abnormity.Check(EntityAbnormityType.Hidden) && Transform2D.IsGridVisable(viewCamp));

    private bool CanBeSeen => Enabled && !Abnormity.Check(EntityAbnormityType.Invisable);

    /// <summary>True if the camp always sees the entity. Camp 0 stands for a view without a camp.</summary>
    private bool IsAlwaysVisibleFor(uint viewCamp) =>
        viewCamp == 0 || viewCamp == CampId || Abnormity.Check(EntityAbnormityType.Expose);
}
