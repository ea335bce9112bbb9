/*
 * Plain settings for a search by shape, distance and direction, with functions to run; Funcs
 * starts empty, not null.
 */
namespace Skirmish.Battle;

public class FnSearchEntityNearbyMeta
{
    public SearchShape Shape;
    public EntitySelection Selector = EntitySelection.Executer;
    public long Dist = 1_000_000;
    public EntitySelection Scale;
    public EntitySelection DirEnt;
    [FixedRad] public long DirAngle;
    /// <summary>
    /// Fixed-point radians, a million per radian: 1_570_796 is about pi/2.
    /// </summary>
    [FixedRad] public long Angle = 1_570_796;
    public CampTypeMask TargetCamp = CampTypeMask.AllCamp;
    public PhysicsLayer Mask = PhysicsLayer.All;
    public bool CheckCollision = true;
    public bool CheckSelection;
    public FunctionRes[] Funcs = [];
}
