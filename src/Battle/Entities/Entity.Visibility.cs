namespace Skirmish.Battle;

/// <content>Which camp sees the entity.</content>
public partial class Entity
{
    public bool CheckVisableForCampIgnroePos(uint viewCamp) =>
        CanBeSeen && (IsOpenTo(viewCamp) || !Abnormity.Check(EntityAbnormityType.Hidden));

    public bool IsVisableForCamp(uint viewCamp) =>
        CanBeSeen && (IsOpenTo(viewCamp) || !Abnormity.Check(EntityAbnormityType.Hidden) && Transform2D.IsGridVisable(viewCamp));

    private bool CanBeSeen => Enabled && !Abnormity.Check(EntityAbnormityType.Invisable);

    /// <summary>Whether nothing can hide the entity from the camp. Camp 0 stands for nobody's view.</summary>
    private bool IsOpenTo(uint viewCamp) =>
        viewCamp == 0 || viewCamp == CampId || Abnormity.Check(EntityAbnormityType.Expose);
}
